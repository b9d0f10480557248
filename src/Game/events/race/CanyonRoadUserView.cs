using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Hosting;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Home.Profile;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.CanyonRoad;

/// <summary>A player's picture that sits, hops, tumbles and floats. It stands on the lower end of its ring, where the object is.</summary>
public sealed class CanyonRoadUserView : Component
{
    private const float MiddleInWidths = 0.39f;

    private readonly CanyonRoadAnimationConfig _config = CanyonRoadAnimationConfig.Default;
    private readonly GameObject _body = new("Body");
    private readonly GameObject _centerPivot = new("Middle");
    private readonly SortingGroup _sortingGroup = new() { Layer = Layers.Flat };
    private readonly float _width;

    public CanyonRoadUserView(CanyonRoadLeaderboardPlayerViewModel player, float width)
    {
        (_width, IsMe, UserID) = (width, player.IsMe, player.UserId);
        var picture = ProfileImageView.Create(width, player.IsMe, autoFetchProfileImageDisabled: !player.IsMe);
        if (!player.IsMe)
            picture.SetProfileImageByID(player.ImageID);
        new GameObject("Player").With(_sortingGroup).With(this).Add(_body.Add(_centerPivot.At(0, width * MiddleInWidths).With(picture)));
    }

    public bool IsMe { get; }

    public string UserID { get; }

    /// <summary>He is among those who leave the rock for the next one.</summary>
    public bool StepCompletedThisSession { get; set; }

    public int Order
    {
        set => _sortingGroup.Order = value;
    }

    public void IncreaseSortingGroupOrder(int amount) => _sortingGroup.Order += amount;

    public Tween ShrinkStart() => Object.ScaleTo(_config.ShrinkStartScale, _config.ShrinkScaleDuration).With(Ease.OutQuad);

    public Tween Jump(Vector3 target) => Object.JumpLocalTo(target, _config.JumpPower, _config.JumpDuration);

    /// <param name="fallsBy">How deep, from 0 to 1: the higher the rock, the higher the leap.</param>
    public Tween JumpFall(Vector3 target, float fallsBy) => Object.JumpLocalTo(
        target, float.Lerp(_config.MinJumpFallPower, _config.MaxJumpFallPower, fallsBy), _config.JumpFallDuration);

    public Tween MidAirRotationSampled(int sign) => Tween.Number(
        0, 1, _config.JumpDuration, at => _body.Transform.LocalEulerAngles = new Vector3(0, 0, sign * _config.MidAirRotationEase.At(at)), _body);

    public Tween MidAirScaleSampled() => Tween.Number(
        0, 1, _config.JumpDuration, at => Object.Transform.LocalScale = new Vector3(_config.XScaleCurve.At(at), _config.YScaleCurve.At(at), 1), Object);

    /// <summary>Stretched on his way up and down, and flat when he hits the water.</summary>
    /// <param name="size">With which he arrives.</param>
    public Tween FallScaleSampled(float size) => Tween.Number(0, 1, _config.JumpFallDuration, at =>
        Object.Transform.LocalScale = new Vector3(_config.FallScaleCurveX.At(at), _config.FallScaleCurveY.At(at), 1) * float.Lerp(1, size, at), Object);

    public Tween SpinRoll(int sign) => _centerPivot.TurnBy(sign * 360, _config.RollSpinDuration).With(Ease.OutQuad);

    /// <summary>Rocks on the left (1) or right (-1) lower edge of the ring.</summary>
    public Tween RotatePivotSampled(int sign, float seconds, Curve curve)
    {
        var corner = new Vector3(-sign * _width * 0.3f, 0, 0);
        return Tween.Number(0, 1, seconds, at =>
        {
            var turned = Matrix4x4.CreateRotationZ(float.DegreesToRadians(sign * curve.At(at)));
            _body.Transform.LocalEulerAngles = new Vector3(0, 0, sign * curve.At(at));
            _body.Transform.LocalPosition = corner - Vector3.Transform(corner, turned);
        }, _body);
    }

    public Tween SettleDown(float size = 1) => Object.ScaleTo(size, 0.25f).With(Ease.OutBack);

    /// <summary>With the ring that holds him by now.</summary>
    public void FadeOut()
    {
        var fade = Sequence.On(Object);
        foreach (var renderer in Object.GetAllBelow<Renderer>())
            fade.Insert(0, renderer.FadeTo(0, _config.UserFadeOutDuration));
        fade.AppendCall(Object.Destroy);
    }

    /// <summary>In the water: a ring holds him, and the waves rock both.</summary>
    public void Float()
    {
        const float Swing = 0.75f, Deep = 0.08f;
        _centerPivot.Transform.LocalEulerAngles = default;
        _body.At(0, -Deep * _width).Transform.LocalEulerAngles = default;
        if (_body.Children.Count == 1)
        {
            _body.Add(RingPart("back"), RingPart("front"));
            _centerPivot.SetSiblingIndex(1);
        }

        float lean = _config.FloatsBy * (World.Current.Random.Next(2) * 2 - 1);
        Sequence.On(_body)
            .Append(_body.TurnTo(lean, Swing).With(Ease.InOutSine))
            .Append(_body.TurnTo(-lean, 2 * Swing).With(Ease.InOutSine))
            .Append(_body.TurnTo(0, Swing).With(Ease.InOutSine))
            .Loop(-1, LoopMode.Restart).Lasting();
    }

    private GameObject RingPart(string name)
    {
        const float WidthInWidths = 1.6f, WaterY = 0.12f;
        string part = "events/race/ring/" + name;
        float scale = WidthInWidths * _width / Art.Get("events/race/ring").Size.X;
        return Kit.Picture(part, Art.Get(part).Size.X * scale).Object.At(0, _width * WaterY);
    }
}
