using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Inventory;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Reward;

/// <summary>What nobody has asked of a reward on the screen yet.</summary>
public sealed partial class CurrencyView
{
    private Transform? _targetTransform;

    public Image? Checkmark { get; private set; }

    private static CurrencyAnimationConfig Single => ContextsContainer.Get<CurrencyAnimationConfig>();

    public void SetAmount(int amount) => SetAmountText(Kit.Number(amount));

    public void SetAmountOrDurationWithSign(RewardModel reward)
    {
        AmountText?.Object.SetActive(true);
        SetAmountText(CurrencyPictures.AmountOf(reward));
    }

    /// <summary>A tick stands in the place of the amount.</summary>
    public void SetCheckMark(bool isOn)
    {
        if (Checkmark is null)
            Object.Add((Checkmark = Kit.Icon("icons/check", 0.6f)).Object.At(0.3f, -0.3f));
        Checkmark.Object.SetActive(isOn);
        AmountText?.Object.SetActive(!isOn);
    }

    /// <summary>The icon, over it what the amount stands on, and then the amount.</summary>
    public void SetSortOrder(int order)
    {
        foreach (var part in Object.GetAllBelow<Renderer>())
            part.Order = order;
        foreach (var part in Banner?.GetAllBelow<Renderer>() ?? [])
            part.Order = order + 1;
        AmountText?.Renderer.Order = order + 2;
    }

    public void SetSortingGroupOrder(int order) => Object.Get<SortingGroup>()?.Order = order;

    public void SetTarget(Transform target) => _targetTransform = target;

    public void ResetColor() => FadeTextAndImage(0, 1).Complete();

    public void ResetTextScale() => AmountText?.Object.Scaled(1);

    public void PlayBulkRewardRevealParticle() => RevealParticle?.Play();

    public void StopBulkRewardRevealParticle() => RevealParticle?.StopAndClear();

    /// <summary>One like it comes out over it.</summary>
    public Sequence PlayRevealAnimationsWithNewCurrencyView()
    {
        var amount = Kit.Text(AmountText?.Text ?? "", TextLook.OnDusk);
        var icon = Create(Kit.Icon(CurrencyPictures.Of((CurrencyType)Id)).With(amount, 0, -0.74f));
        Object.Add(icon.Object.At(0, 1.2f));
        return icon.RevealSequence(new CurrencyRevealAnimationConfig());
    }

    /// <summary>Back to its factory, also when what it stood on ends.</summary>
    public void Recycle()
    {
        Object.SetParent(null);
        Dispose();
    }

    /// <summary>To the target that was set.</summary>
    public Sequence PlayMoveToCurrencyDisplayerAnimationWithSpawnPosition(int index, Vector3 start, Action<bool> land) =>
        IconStream.Fly(this, index, start, _targetTransform!.Position, Single, land);

    public Sequence PlayMoveToCurrencyDisplayerAnimationWithDefaultSpawnPosition(int index, Action<bool> land) =>
        PlayMoveToCurrencyDisplayerAnimationWithSpawnPosition(index, InterfacePlane.Screen!.Transform.ToWorld(Single.SpawnPoint), land);

    /// <summary>From where it is.</summary>
    public Sequence CoinMoveTriangularWave(int index, Vector3 target, Action<bool> land) =>
        IconStream.Fly(this, index, Transform.Position, target, Single with { UseTriangularWaveForSpawn = true }, land);

    public Tween CoinScaleIn(float scale, float duration, Ease ease) => Object.ScaleTo(scale, duration).With(ease);

    public Tween CoinScaleIn(float scale, float duration, Curve curve) => Object.ScaleTo(scale, duration).With(curve);

    /// <summary>In and out like rubber: wider means flatter.</summary>
    public Tween ScaleCurrency(bool isIn)
    {
        const float Seconds = 0.3f;
        var width = Curve.Smooth((0, 0), (0.6f, 1.15f), (1, 1));
        var height = Curve.Smooth((0, 0), (0.6f, 0.9f), (0.8f, 1.05f), (1, 1));
        var (from, to) = isIn ? (0, 1) : (1, 0);
        var scaling = Sequence.On(this)
            .Append(Tween.Number(from, to, Seconds, part => Transform.LocalScale = new Vector3(width.At(part), height.At(part), 1), Object));
        return isIn ? scaling : scaling.Landing(this, static _ => { });
    }

    /// <summary>It is hidden then, and as large as before.</summary>
    public Tween? TextScaleOut()
    {
        const float Seconds = 0.2f;
        return AmountText?.Object.ScaleTo(0, Seconds).With(Ease.InSine).OnComplete(() => AmountText.Object.Scaled(1).SetActive(false));
    }
}
