using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Application.Player;

/// <summary>Keeps a text at the player's level.</summary>
public sealed class LevelTextView : Component
{
    public required Label LevelText { get; init; }

    public string Prefix { get; init; } = "";

    public string Appendix { get; init; } = "";

    /// <summary>1 shows the level after this one.</summary>
    public int Adjustment { get; init; }

    protected override void OnCreated()
    {
        Refresh();
        SignalBus.Get<LevelWinSignal>().Subscribe(Refresh);
    }

    private void Refresh() => LevelText.Text = $"{Prefix}{ContextsContainer.Get<IPlayerService>().GetLevel() + Adjustment}{Appendix}";
}
