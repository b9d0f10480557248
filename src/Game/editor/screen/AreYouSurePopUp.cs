using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.LevelEditor;

public enum AreYouSurePopUpResult
{
    Cancel = 0,
    Yes = 1,
    No = 2,
}

public sealed class AreYouSureArguments() : PopUpArguments
{
    public required string Message { get; init; }

    public required string Title { get; init; }

    public required string YesText { get; init; }

    public required string NoText { get; init; }

    /// <summary>Without one the question has two answers.</summary>
    public required string CancelText { get; init; }

    /// <summary>Also when something else closes the question.</summary>
    public AreYouSurePopUpResult Answer { get; set; }
}

/// <summary>Asks the author before something is lost.</summary>
public sealed class AreYouSurePopUp : PopUp<AreYouSureArguments>
{
    public static async Task<AreYouSurePopUpResult> Ask(string message, string yesText, string noText, string cancelText, string title = "Save")
    {
        var question = new AreYouSureArguments
        {
            Name = nameof(AreYouSurePopUp), Message = message, Title = title, YesText = yesText, NoText = noText, CancelText = cancelText,
        };
        await ContextsContainer.Get<IPopUpService>().OpenPopupAsync(question);
        return question.Answer;
    }

    public void Yes() => Answer(AreYouSurePopUpResult.Yes);

    public void No() => Answer(AreYouSurePopUpResult.No);

    public void Cancel() => Answer(AreYouSurePopUpResult.Cancel);

    protected override UIElement Build() => EditorLooks.OnDesk(Panel(Arguments.Title,
        Text(Arguments.Message),
        ButtonOf(ButtonLook.Primary with { Size = new(7.2f, 1.6f), TextSize = 0.8f }, Arguments.YesText, Yes),
        ButtonOf(ButtonLook.Offer with { Size = new(7.2f, 1.4f) }, Arguments.NoText, No),
        Arguments.CancelText.Length == 0 ? null : QuietButton(Arguments.CancelText, Cancel)));

    private void Answer(AreYouSurePopUpResult answer)
    {
        Arguments.Answer = answer;
        Close();
    }
}
