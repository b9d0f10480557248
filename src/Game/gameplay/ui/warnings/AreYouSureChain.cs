using Modules.Contexts.Application.Backend;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>What the two questions have in common. A warning that fails is left out: it must never keep the player from leaving.</summary>
internal static class AreYouSureChain
{
    private const int MostShown = 3;

    /// <summary>Each is asked only when its turn comes: the answer to an earlier one may change it.</summary>
    public static IEnumerable<AreYouSureContainer> ToShow(IEnumerable<AreYouSureContainer> containers) =>
        Prepare(containers).Where(container => Try(container, container.ShouldShow)).Take(MostShown);

    /// <summary>Hides all and answers those that work, in the order of their priorities.</summary>
    private static List<AreYouSureContainer> Prepare(IEnumerable<AreYouSureContainer> containers)
    {
        var ready = new List<AreYouSureContainer>();
        foreach (var container in containers)
        {
            container.Hide();
            if (Try(container, () => { container.Initialize(); return true; }))
                ready.Add(container);
        }

        ready.Sort((one, other) => one.GetPriority().CompareTo(other.GetPriority()));
        return ready;
    }

    private static bool Try(AreYouSureContainer container, Func<bool> ask)
    {
        try
        {
            return ask();
        }
        catch (Exception e)
        {
            Report(container, e);
            return false;
        }
    }

    public static void Report(object source, Exception e) => FirebaseCrashlyticsWrapper.LogExceptionImportant(
        new HandledException($"{nameof(AreYouSureChain)} {source.GetType().Name} {e.Message}", e.ToString()));
}
