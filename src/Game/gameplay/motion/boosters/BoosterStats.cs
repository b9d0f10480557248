namespace Modules.Contexts.GamePlay.Motion;

/// <summary>How often each booster was used on one board.</summary>
public sealed class BoosterStats
{
    public int UndoUsage { get; set; }

    public int ShuffleUsage { get; set; }

    public int SuperUndoUsage { get; set; }

    public int MagnetUsage { get; set; }

    public void IncreaseUndoUsage() => UndoUsage++;

    public void IncreaseShuffleUsage() => ShuffleUsage++;

    public void IncreaseSuperUndoUsage() => SuperUndoUsage++;

    public void IncreaseMagnetUsage() => MagnetUsage++;
}
