/*
 * Describes board items by template, number and size, and feeds them to a factory's pools. The
 * strategy turns the configured items into factory templates and leaves the filling of the pools
 * to the basic strategy.
 */
using System.Numerics;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

public sealed record BoardItemConfig(Func<GameObject> Template, int Id, Vector2 Size) : IFactoryTemplate
{
    public int GetId() => Id;

    public Func<GameObject> GetTemplate() => Template;
}

public sealed record BoardItemsConfig(IReadOnlyList<BoardItemConfig> Items);

/// <summary>Fills a factory's pools with the views of a list of its own.</summary>
public sealed class BoardItemFactoryTemplateAddStrategy(BoardItemsConfig config) : IFactoryTemplateAddStrategy<BoardItemView>
{
    /// <summary>
    /// The templates passed in are ignored; the configured items take their place.
    /// </summary>
    public void AddTemplates(IReadOnlyList<FactoryTemplate> templates, Dictionary<int, IPool<BoardItemView>> pools, int initialSize) =>
        new BasicFactoryTemplateAddStrategy<BoardItemView>().AddTemplates(
            [.. config.Items.Select(item => new FactoryTemplate(item.Id, item.Template))], pools, initialSize);
}
