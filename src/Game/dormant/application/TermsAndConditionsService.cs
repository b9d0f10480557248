using Engine.Hosting;

namespace Modules.Contexts.Application.Phone;

/// <summary>Asks once for the terms of use with a screen of the system's own. The game itself asks with one of its screens.</summary>
/// <param name="show">Ends when the player has answered.</param>
public sealed class TermsAndConditionsService(Func<Task> show)
{
    private const string TermsAndConditionsClaimedKey = "TermsAndConditionsClaimed";

    public async Task<bool> RequestTermsAndConditions()
    {
        var settings = World.Current.Settings;
        if (settings.GetInt(TermsAndConditionsClaimedKey) == 1)
            return true;
        await show();
        settings.SetInt(TermsAndConditionsClaimedKey, 1);
        settings.Flush();
        return true;
    }
}
