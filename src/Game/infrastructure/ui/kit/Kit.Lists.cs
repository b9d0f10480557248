using System.Numerics;
using Modules.Infrastructure.Lists;

namespace Modules.Infrastructure;

public static partial class Kit
{
    /// <summary>
    /// A list of any length that is dragged, thrown or turned with the mouse wheel. The function makes one row; it is called for as many
    /// as are in sight at once, and each then shows one model after another:
    /// <code>
    /// _racers = List&lt;Racer&gt;(PageRowWidth, 11, () =>
    /// {
    ///     var name = Text("", TextLook.Body, 4);
    ///     return new(ListRow(name, Space()), racer => name.Text = racer.Name);
    /// });
    /// _racers.Fill(racers, at: own);
    /// _racers.Pin(own);
    /// </code>
    /// </summary>
    public static ListView<T> List<T>(float width, float height, Func<RowOf<T>> row, ListOptions? options = null) =>
        List(width, height, _ => 0, options, row);

    /// <summary>A list with rows of several kinds, each of its own height. The first function says which kind a model is.</summary>
    public static ListView<T> List<T>(float width, float height, Func<T, int> kindOf, ListOptions? options, params Func<RowOf<T>>[] kinds)
    {
        options ??= ListOptions.Default;
        return new ListView<T>(new Vector2(width, height), new ListRows<T>(kindOf, options.Gap, kinds), options);
    }
}
