using System.Diagnostics.CodeAnalysis;
using Engine.Animation;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI;

public sealed class NewBlockerIntroPopUpArguments : PopUpArguments
{
    [SetsRequiredMembers]
    public NewBlockerIntroPopUpArguments(BoardItemType boardItemType) =>
        (Name, BoardItemType) = (nameof(NewBlockerIntroPopUp), boardItemType);

    public BoardItemType BoardItemType { get; }
}

/// <summary>Shows a kind of blocker when the player meets it for the first time.</summary>
public sealed class NewBlockerIntroPopUp : PopUp<NewBlockerIntroPopUpArguments>
{
    private const float ArmedAfter = 0.5f;

    private Button _closeButton = null!;

    protected override UIElement Build()
    {
        var (name, picture, description) = BlockerPictures.Of(Arguments.BoardItemType);
        return Panel($"New: {name}", Window(picture), Text(description), _closeButton = MainButton("Got it", Close));
    }

    /// <summary>Taps that were meant for the board must not close it unread.</summary>
    protected override void OnShow()
    {
        _closeButton.SetRaycastable(false);
        Tween.Delay(ArmedAfter, () => _closeButton.SetRaycastable(true), Object);
    }
}
