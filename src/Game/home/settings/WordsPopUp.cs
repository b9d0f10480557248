/*
 * A pop-up with a title, a text and one button that closes it. PublisherPages opens it by name
 * when no address is set for a page.
 */
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.Settings;

public sealed class WordsPopUpArguments : PopUpArguments
{
    public required string Title { get; init; }

    public required string Words { get; init; }
}

/// <summary>Something to read, and nothing to decide.</summary>
public sealed class WordsPopUp : PopUp<WordsPopUpArguments>
{
    protected override UIElement Build() => Panel(Arguments.Title, Text(Arguments.Words), MainButton("Got it", Close));
}
