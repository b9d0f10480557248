using Engine.Hosting;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>How the stand-in of an outside service behaves is one setting in the player's folder, so that every case can be tried.</summary>
internal static class StandIn
{
    /// <summary>Without the setting, or with a word that nobody knows, the first one: as a player has it.</summary>
    public static T Choice<T>(string setting)
        where T : struct, Enum => Enum.TryParse(World.Current.Settings.GetText(setting), ignoreCase: true, out T choice) ? choice : default;
}
