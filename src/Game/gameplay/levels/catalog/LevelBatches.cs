namespace Modules.Contexts.GamePlay.Levels;

/// <summary>Level files that are fetched with one request.</summary>
public sealed class LevelBatch(int fromLevel, int toLevel)
{
    public int FromLevel { get; } = fromLevel;

    public int ToLevel { get; } = toLevel;

    public List<string> Seeds { get; } = [];

    public bool IsRequestedToDownload { get; set; }

    public bool IsDownloadedAndSaved { get; set; }

    public bool IsFailed { get; set; }

    public int Count => Seeds.Count;

    public void AddSeed(string seed) => Seeds.Add(seed);

    public void SetFailed() => (IsRequestedToDownload, IsDownloadedAndSaved, IsFailed) = (false, false, true);

    public void SetDownloaded() => (IsRequestedToDownload, IsDownloadedAndSaved, IsFailed) = (false, true, false);
}

public sealed class LevelBatches
{
    public List<LevelBatch> BatchesToDownload { get; } = [];

    /// <summary>The highest level already planned.</summary>
    public int MaxToLevel { get; set; }

    public int Count => BatchesToDownload.Count;

    public bool IsEmpty => Count == 0;

    public bool IsAllDownloadedAndSaved => BatchesToDownload.TrueForAll(batch => batch.IsDownloadedAndSaved);

    public bool AnyDownloading => BatchesToDownload.Exists(batch => batch.IsRequestedToDownload);

    public bool AnyFailed => BatchesToDownload.Exists(batch => batch.IsFailed);

    public void ResetFailed() => BatchesToDownload.ForEach(batch => batch.IsFailed = false);

    public void AddBatches(List<LevelBatch> batches, int toLevel)
    {
        MaxToLevel = Math.Max(MaxToLevel, toLevel);
        BatchesToDownload.AddRange(batches);
    }
}
