using Modules.Infrastructure;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Modules.Contexts.Application.Sync;

/// <summary>The texts of all synchronised models, by their sync names.</summary>
internal static class CloudCopy
{
    public static Dictionary<string, string> Of(List<ISyncable> syncables)
    {
        var texts = new Dictionary<string, string>();
        foreach (var syncable in syncables)
            Guard.Run(() => texts[syncable.GetSyncName()] = syncable.SerializeModelForSync());
        return texts;
    }

    public static Dictionary<string, string> Read(string copy) => Json.Read<Dictionary<string, string>>(copy) ?? [];

    /// <summary>Takes the whole copy or nothing of it: models that were saved together belong together.</summary>
    public static bool TryApply(string copy, List<ISyncable> syncables)
    {
        var own = Of(syncables);
        try
        {
            var texts = Read(copy);
            var named = syncables.FindAll(syncable => texts.ContainsKey(syncable.GetSyncName()));
            if (named.Find(syncable => IsEmpty(texts[syncable.GetSyncName()])) is { } empty)
                throw new JsonSerializationException($"The model {empty.GetSyncName()} is empty.");
            foreach (var syncable in named)
                syncable.OverwriteModelFromSync(texts[syncable.GetSyncName()]);
            return named.Count > 0;
        }
        catch (Exception error)
        {
            FirebaseCrashlyticsWrapper.LogException(new HandledException($"SyncService TryApply {error.Message}", "SyncService"));
            foreach (var syncable in syncables)
                if (own.TryGetValue(syncable.GetSyncName(), out string? text))
                    Guard.Run(() => syncable.OverwriteModelFromSync(text));
            return false;
        }
    }

    /// <summary>Read as a model it would be a new one, and erase what the player has.</summary>
    private static bool IsEmpty(string? text) => string.IsNullOrWhiteSpace(text) || JToken.Parse(text) is { Type: JTokenType.Null } or JContainer { Count: 0 };
}
