using Modules.Contexts.Application.Inventory;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Analytics;

/// <summary>Hands events to the online service, which knows only three kinds of values. Until it works they are dropped.</summary>
public sealed class FirebaseEventSender(FirebaseInitializer firebaseInitializer) : IEventSender
{
    private readonly InventoryParametersProvider _inventoryParametersProvider = new();

    public void SetInventoryService(InventoryService inventoryService) => _inventoryParametersProvider.SetInventoryService(inventoryService);

    public void SendEvent(Event analyticsEvent)
    {
        if (firebaseInitializer.IsInitializedSuccessfully)
            Send(analyticsEvent.Name, analyticsEvent.Data.Concat(_inventoryParametersProvider.GetInventoryParameters()));
    }

    public void SendEventWithoutDefaultParams(Event analyticsEvent)
    {
        if (firebaseInitializer.IsInitializedSuccessfully)
            Send(analyticsEvent.Name, analyticsEvent.Data);
    }

    private void Send(string name, IEnumerable<KeyValuePair<string, object>> data)
    {
        var parameters = new List<KeyValuePair<string, object>>();
        foreach (var (key, value) in data)
            AddParameter(parameters, key, value);
        firebaseInitializer.App.LogEvent(name, parameters);
    }

    /// <summary>A value that can't be sent is reported and left out; the others go on their way.</summary>
    private static void AddParameter(List<KeyValuePair<string, object>> parameters, string key, object value)
    {
        object? sent = value switch
        {
            int number => (long)number,
            long => value,
            bool flag => flag ? 1L : 0L,
            float number => (double)number,
            double => value,
            decimal price => (double)price,
            string => value,
            _ => null,
        };
        if (sent is not null)
            parameters.Add(new(key, sent));
        else
            FirebaseCrashlyticsWrapper.LogExceptionImportant(
                new HandledException($"FirebaseEventSender not supported data type {value.GetType().Name}", "FirebaseEventSender"));
    }
}
