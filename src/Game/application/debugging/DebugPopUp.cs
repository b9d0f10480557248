using System.Globalization;
using Modules.Contexts.Application.Features;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Application.Debugging;

/// <summary>All entries for developers, a page a group.</summary>
public sealed class DebugPopUp(GameFeatures features) : PopUp
{
    private const int MostRows = 8;

    private readonly List<(string Title, Flow Rows)> _pages = [];
    private Label _title = null!;
    private int _page;

    protected override UIElement Build()
    {
        foreach (var group in features.Debug.GroupBy(entry => entry.Group))
            foreach (var rows in group.Chunk(MostRows))
                _pages.Add((group.Key, Column([.. rows.Select(RowOf), Rest(MostRows - rows.Length)])));
        _title = Text("", TextLook.Body, 3.2f);
        var turns = ListRow(RowLook.Done, ContentWidth, SmallButton("Back", () => Turn(-1)), Space(), _title, Space(), SmallButton("Next", () => Turn(1)));
        var panel = Panel("Debug", [turns, .. _pages.Select(page => page.Rows)]).WithClose(Close);
        Turn(0);
        return panel;
    }

    private void Turn(int by)
    {
        _page = (_page + by + _pages.Count) % _pages.Count;
        for (int i = 0; i < _pages.Count; i++)
            _pages[i].Rows.Show(i == _page);
        _title.Text = _pages[_page].Title;
    }

    /// <summary>All pages are equally high, so that "Next" stays under the finger.</summary>
    private static UIElement? Rest(int rows) => rows == 0 ? null : Room(1, rows * 1.55f - 0.45f);

    private static UIElement? RowOf(DebugEntry entry) => ListRow(Text(entry.Label, TextLook.Body, 4.6f), Space(), entry switch
    {
        DebugNumber number => Field(number.Read().ToString(CultureInfo.InvariantCulture), text => Write(number, text), 2.6f, 7),
        DebugSwitch toggle => Switch(toggle.Read(), toggle.Write),
        _ => SmallButton("Do", entry.Run),
    });

    private static void Write(DebugNumber number, string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int value))
            number.Write(value);
    }
}
