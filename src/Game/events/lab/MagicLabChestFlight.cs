using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Scenes;
using Modules.Contexts.Application.Reward;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>A cooked chest comes out of the pot, is admired and jumps onto its place.</summary>
public sealed class MagicLabChestFlight : Component
{
    private const float Size = 3.5f, SizeInPot = 0.9f, SizeOnShelf = 1.2f, Dark = 0.75f;

    private static readonly Vector3 Pot = new(0, 2.8f, 0), Middle = new(0, 4, 0);

    private readonly Image _darkness = Kit.Dimmer(), _rays = Kit.Rays(15), _chest = Kit.Icon(ChestSpriteConfig.Default.GetSprite(1), Size);
    private readonly GameObject _chestPivot = new("Chest");

    public MagicLabChestFlight()
    {
        new GameObject("Flight").Add(_darkness.Object, _rays.Object.At(Middle.X, Middle.Y), _chestPivot.Add(_chest.Object)).Add(this);
        Object.SetActive(false);
    }

    /// <param name="landed">It stands on its place and can be replaced.</param>
    public Tween Play(int stageId, Vector3 place, Action landed)
    {
        const float Show = 0.5f, Leave = 1.2f, Jump = 0.45f, Height = 1.6f;
        return Sequence.On(this)
            .InsertCall(0, () => Begin(stageId))
            .Insert(0.01f, _darkness.SpriteRenderer.FadeTo(Dark, 0.25f).From(0))
            .Insert(0.01f, _rays.Object.ScaleTo(1, Show).From(Vector3.Zero).With(Ease.OutQuad))
            .Insert(0.01f, _chestPivot.MoveLocalTo(Middle, Show).With(Ease.OutBack))
            .Insert(0.01f, _chestPivot.ScaleTo(1, Show).With(Ease.OutBack))
            .InsertCall(Show, () => Object.Add(new GameObject("Petals").At(Middle.X, Middle.Y).Add(Kit.Scatter(Size))))
            .Insert(Leave - 0.12f, _chestPivot.ScaleTo(SizeOnShelf / Size, Jump + 0.12f).With(Ease.InOutSine))
            .Insert(Leave, _chestPivot.JumpLocalTo(place, Height, Jump))
            .Insert(Leave, _darkness.SpriteRenderer.FadeTo(0, Jump))
            .Insert(Leave, _rays.Object.ScaleTo(0, Jump * 0.6f).With(Ease.InQuad))
            .AppendCall(() =>
            {
                Object.SetActive(false);
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.StreakKnock);
                landed();
            });
    }

    private void Begin(int stageId)
    {
        _chest.Sprite = Art.Get(ChestSpriteConfig.Default.GetSprite(MagicLabLook.ChestOf(stageId)));
        _chestPivot.At(Pot.X, Pot.Y).Scaled(SizeInPot / Size);
        _darkness.SpriteRenderer.Alpha = 0;
        _rays.Object.Scaled(0);
        Object.SetActive(true);
        SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.LogoPopUp);
    }
}
