using System.Numerics;
using Engine.Animation;
using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Tooltips;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>A chest: shut, shaking, open with its rewards on an arc over it, or ticked off. A tap tells what is in it.</summary>
public sealed class ChestView : Component, IRewardCentrepiece
{
    private const float ShakeSeconds = 0.7f;
    private const float BreathSeconds = 0.8f;
    private const float TickScale = 0.8f;

    private int _chestType;
    private Sequence? _motion;
    private Tween? _openIdle;
    private Sequence? _reveal;
    private ParticleEmitter? _chestRevealParticle;
    private Image? _tick;

    public required Image Picture { get; init; }

    /// <summary>Only where there is something to ask.</summary>
    public ToolbarButton? Tooltip { get; init; }

    public static ChestView Create(int chestType, float size, bool hasTooltip = false)
    {
        var picture = Kit.Icon(ChestSpriteConfig.Default.GetSprite(chestType), size);
        var tooltip = hasTooltip ? ToolbarButton.Create(new Vector2(size), size * 0.45f, picture.Object) : null;
        var view = new ChestView { Picture = picture, Tooltip = tooltip, _chestType = chestType };
        var chest = new GameObject("Chest").With(view).Add(picture.Object);
        if (tooltip is not null)
            chest.Add(tooltip.Object);
        return view;
    }

    public void SetChestSprite(int chestId)
    {
        _chestType = chestId;
        Picture.Sprite = Art.Get(ChestSpriteConfig.Default.GetSprite(chestId));
    }

    /// <summary>Without motion.</summary>
    public void SetOpen(bool isOpen) =>
        Picture.Sprite = Art.Get(isOpen ? ChestSpriteConfig.Default.GetOpenSprite(_chestType) : ChestSpriteConfig.Default.GetSprite(_chestType));

    /// <summary>What a tap tells: the contents, and a sentence if there is one.</summary>
    public void SetChestToolbarModel(RewardModel? reward, string? text = null) => Tooltip?.SetToolbarModel(text, reward);

    public void ToggleGreenTick(bool isOn)
    {
        if (_tick is null && isOn)
            Picture.With(_tick = Kit.Icon("icons/check", Picture.Size.X * 0.6f), Picture.Size.X * 0.2f, -Picture.Size.Y * 0.2f);
        _tick?.Object.SetActive(isOn);
        _tick?.Object.Scaled(TickScale);
    }

    public Tween PlayGreenTick(float startScale, float endScale, float duration, Curve curve)
    {
        ToggleGreenTick(true);
        return _tick!.Object.ScaleTo(endScale, duration).From(new Vector3(startScale)).With(curve);
    }

    /// <summary>It trembles, holds its breath and springs open.</summary>
    /// <returns>Seconds until it is open.</returns>
    public float Open(float delay = 0)
    {
        _motion?.Kill();
        _openIdle?.Kill();
        var lid = Picture.Object;
        _motion = Sequence.On(Object)
            .AppendInterval(delay)
            .Append(lid.ShakeRotation(new Vector3(0, 0, 9), ShakeSeconds))
            .Join(lid.ScaleTo(1.08f, ShakeSeconds).With(Ease.InQuad))
            .Append(lid.ScaleYTo(0.8f, 0.09f).With(Ease.OutQuad))
            .AppendCall(() =>
            {
                Picture.Sprite = Art.Get(ChestSpriteConfig.Default.GetOpenSprite(_chestType));
                SignalBus.Get<PlayOneShotSoundEffect>().Invoke(SoundType.Fireworks);
                PlayParticle();
            })
            .Append(lid.ScaleTo(1, 0.3f).With(Ease.OutBack))
            .AppendCall(PlayChestOpenAnimation);
        return delay + ShakeSeconds + 0.09f;
    }

    /// <summary>Open, it breathes as long as it is to be seen: not for a chest that stays on a page.</summary>
    public void PlayChestOpenAnimation()
    {
        _openIdle?.Kill();
        _openIdle = Picture.Object.ScaleTo(new Vector3(0.98f, 1.035f, 1), BreathSeconds).With(Ease.InOutSine).Loop(-1, LoopMode.BackAndForth).Lasting();
    }

    /// <summary>Out of the whole opening.</summary>
    public void PlayParticle()
    {
        if (_chestRevealParticle is null)
        {
            var (width, height) = (Picture.Size.X, Picture.Size.Y);
            _chestRevealParticle = Kit.Sparks(width);
            _chestRevealParticle.Effect = _chestRevealParticle.Effect! with { Area = new Vector2(width * 0.35f, 0), Direction = (-50, 50) };
            Object.Add(_chestRevealParticle.Object.At(0, height * 0.2f));
        }

        _chestRevealParticle.Play();
    }

    /// <summary>The rewards pop out and stand over the chest for a moment.</summary>
    public Sequence PlayRevealAnimations(RewardModel reward)
    {
        _reveal?.Kill();
        PlayParticle();
        return _reveal = RewardReveal.Play(Object, reward.Rewards ?? [], new Vector2(0, Picture.Size.Y / 2 + 1.1f));
    }
}
