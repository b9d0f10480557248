using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Purchases;

public enum PurchaseResultPopupKind
{
    Success = 0,
    Fail = 1,
    Cancel = 2,
}

public sealed class PurchaseResultPopupArguments : PopUpArguments
{
    [SetsRequiredMembers]
    private PurchaseResultPopupArguments(PurchaseResultPopupKind kind) => (Name, Kind) = (nameof(PurchaseResultPopup), kind);

    public PurchaseResultPopupKind Kind { get; }

    public static PurchaseResultPopupArguments CreateSuccessPopup() => new(PurchaseResultPopupKind.Success);

    public static PurchaseResultPopupArguments CreateFailPopup() => new(PurchaseResultPopupKind.Fail);

    public static PurchaseResultPopupArguments CreateCancelPopup() => new(PurchaseResultPopupKind.Cancel);
}

/// <summary>How a purchase went.</summary>
public sealed class PurchaseResultPopup : PopUp<PurchaseResultPopupArguments>
{
    private const float CheckAt = 0.4f;

    private UIElement? _check;

    protected override UIElement Build() => Arguments.Kind switch
    {
        PurchaseResultPopupKind.Success => Panel("Completed!",
            Stage(Icon("icons/coin", 2.9f)).With(_check = Icon("icons/check", 1.7f), 1.15f, -0.85f),
            Text("Purchase successfully completed!"),
            MainButton("Great", Close)),
        PurchaseResultPopupKind.Cancel => Unpaid("Cancelled!", "Your purchase has been cancelled!"),
        _ => Unpaid("Failed!", "Your account was not charged!"),
    };

    protected override void OnShow() => SignalBus.Get<PlayOneShotSoundEffect>().Invoke(
        Arguments.Kind == PurchaseResultPopupKind.Success ? SoundType.LogoPopUp : SoundType.WexmoorPassiveCarClick);

    protected override Sequence Come(GameObject panel)
    {
        var motion = base.Come(panel);
        if (_check is null)
            return motion;
        _check.Object.Scaled(0);
        return motion.Insert(CheckAt, _check.Object.ScaleTo(1, 0.25f).With(Ease.OutBack)).InsertCall(CheckAt, () => Object.Add(Petals()));
    }

    private PanelView Unpaid(string title, string sentence) => Panel(title,
        Stage().With(Icon("icons/purse", 2.9f), 0, -0.3f).With(HeroCar("yellow", 2.1f, isAsleep: true), -2.7f, -0.7f),
        Text(sentence),
        MainButton("Got it", Close));
}
