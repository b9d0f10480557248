using Modules.Contexts.Application.Tooltips;

namespace Modules.Infrastructure;

/// <summary>Open the home tooltip bubble with this model.</summary>
public sealed class OpenToolBarSignal : Signal<ToolbarModel>;
