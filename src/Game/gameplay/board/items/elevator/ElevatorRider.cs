using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.GamePlay.Board;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>
/// Whoever comes up with a lift: out of the dark, a little too far, and down onto the board. A car may be tapped, or taken by the magnet,
/// before it has landed; then it is up at once.
/// </summary>
internal sealed class ElevatorRider
{
    private readonly IBoardItem _boardItem;
    private readonly IBoardItemVisual? _visual;
    private readonly ElevatorAnimationConfig _config;
    private readonly Func<IBoardItem, bool> _isOnBlock;
    private readonly Transform _pivot;
    private readonly Vector3 _rest;
    private readonly Vector3 _center;
    private readonly List<MeshRenderer> _meshes;
    private readonly float _arrival;
    private bool _isSeen;
    private bool _isGone;
    private float? _left;

    public ElevatorRider(IBoardItem boardItem, Vector3 center, ElevatorAnimationConfig config, Func<IBoardItem, bool> isOnBlock)
    {
        (_boardItem, _config, _isOnBlock) = (boardItem, config, isOnBlock);
        _visual = boardItem.GetComponent<IBoardItemVisual>();
        // The root of a car's looks is squashed and turned by a tap.
        _pivot = _visual?.LeftPivot ?? _visual?.VisualRootTransform ?? ((WallBoardItemView)boardItem.BoardItemView!).ShowByItself().Transform;
        (_rest, _center) = (_pivot.LocalPosition, center - boardItem.BoardItemView!.Transform.Position);
        _meshes = _pivot.Object.GetAllBelow<MeshRenderer>();
        _arrival = config.ElevatorDelay + config.ElevatorDuration;
    }

    /// <summary>Begins with the opening of the doors.</summary>
    public Tween Rise()
    {
        _boardItem.BoardItemView!.Object.SetActive(false);
        float end = _arrival + _config.JumpDuration;
        return Tween.Number(0, end, end, Show, _pivot).OnComplete(Land).OnKill(() => Place(1, 0));
    }

    private void Show(float seconds)
    {
        if (_isGone)
            return; // the holder leans its cars by the same pivot
        if (_left is null && !_isOnBlock(_boardItem))
            _left = seconds;
        float hurry = _left is { } left ? Math.Min(1, (seconds - left) / _config.HurryDuration) : 0;
        _isGone = hurry >= 1;
        if (!_isSeen && (_left is not null || seconds >= _config.ElevatorDelay))
            _boardItem.BoardItemView!.Object.SetActive(_isSeen = true);
        float height = _config.ElevatorMoveCurve.At(Math.Clamp((seconds - _config.ElevatorDelay) / _config.ElevatorDuration, 0, 1));
        float jump = Math.Clamp((seconds - _arrival) / _config.JumpDuration, 0, 1);
        Place(float.Lerp(height, 1, hurry), (1 - hurry) * _config.JumpOffset * MathF.Sin(MathF.PI * jump));
    }

    private void Place(float height, float jump)
    {
        float scale = float.Lerp(_config.ElevatorBelowScale, 1, height);
        _pivot.LocalScale = new Vector3(scale);
        _pivot.LocalPosition = _rest * scale + _center * (1 - scale) - jump * Vector3.UnitZ;
        foreach (var mesh in _meshes)
            mesh.ShadowAlpha = height;
    }

    private void Land()
    {
        if (_left is not null)
            return;
        if (_boardItem is QuestionMarkBoardItem)
            _pivot.Object.ShakeRotation(_config.ShakeStrengthBox, _config.ShakeDurationBox, _config.ShakeVibratoBox, randomness: 0);
        else
            _visual?.PlayBodyXRotationShake(isIntroAnimation: false);
    }
}
