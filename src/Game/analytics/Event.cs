using Modules.Contexts.Application.Features;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

/// <summary>One analytics event: a name and its parameters in the order they were added.</summary>
public sealed class Event(string name)
{
    private readonly OrderedDictionary<string, object> _data = [];

    public string Name { get; } = name;

    public IReadOnlyDictionary<string, object> Data => _data;

    /// <summary>Skips what has no key or no value.</summary>
    public Event AddData(string? key, object? value)
    {
        if (key is not null && value is not null)
            _data.Add(key, value);
        return this;
    }

    /// <summary>A value that a feature knows. Without the feature it is -1.</summary>
    public Event AddValueOfFeature(string name) =>
        AddData(name, ContextsContainer.Get<GameFeatures>().ReportValues.TryGetValue(name, out var value) ? Guard.Ask(value, -1) : -1);

    public Event AddDatas(IEnumerable<KeyValuePair<string, object>> datas)
    {
        foreach (var (key, value) in datas)
            AddData(key, value);
        return this;
    }
}

/// <summary>Somewhere that events go.</summary>
public interface IEventSender
{
    void SendEvent(Event analyticsEvent);

    /// <summary>Without the player's stocks.</summary>
    void SendEventWithoutDefaultParams(Event analyticsEvent);
}
