using Engine.Scenes;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>Marks the plane on which pop-ups open during play.</summary>
public sealed class GameplayUIParent : Component;
