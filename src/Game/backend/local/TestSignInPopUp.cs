using System.Diagnostics.CodeAnalysis;
using Engine.Hosting;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Backend.Local;

public sealed class TestSignInPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public TestSignInPopUpArguments() => Name = nameof(TestSignInPopUp);

    /// <summary>What the player chose. Whoever ends the sheet in another way has cancelled.</summary>
    public LocalSignInOutcome Outcome { get; set; } = LocalSignInOutcome.Cancels;
}

/// <summary>Asks whether to sign in with an account that doesn't exist.</summary>
public sealed class TestSignInPopUp : PopUp<TestSignInPopUpArguments>
{
    protected override UIElement Build() => Panel("Test sign-in",
        Text("This is only a test.\nNo real account is used."),
        Choice(ButtonLook.Main(Mood.Normal), "Sign in", LocalSignInOutcome.Succeeds),
        World.Current.IsForDebugging ? Choice(ButtonLook.Offer, "Sign-in fails", LocalSignInOutcome.Fails) : null,
        Choice(ButtonLook.Quiet, "Cancel", LocalSignInOutcome.Cancels));

    private Button Choice(ButtonLook look, string label, LocalSignInOutcome outcome) => SheetButton.Create(look, label, () =>
    {
        Arguments.Outcome = outcome;
        Close();
    });
}
