namespace Modules.Contexts.Application.Sync;

/// <summary>A service whose model is part of the cloud save.</summary>
public interface ISyncable
{
    bool IsDataChangedSinceLastSave();

    void DataSynced();

    string SerializeModelForSync();

    string GetSyncName();

    void OverwriteModelFromSync(string data);
}

/// <summary>A service that can forget everything it keeps about the player.</summary>
public interface IDeletable
{
    void DeleteData();
}
