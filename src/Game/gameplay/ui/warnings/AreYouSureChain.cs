using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.UI;

/// <summary>What the two questions have in common. A warning that fails is left out: it must never keep the player from leaving.</summary>
internal static class AreYouSureChain
{
    private const int MostShown = 3;

    /// <summary>
    /// Each is asked only when its turn comes: the answer to an earlier one may change it. Two with the same title warn of the same, and
    /// nobody wants to hear that twice.
    /// </summary>
    public static IEnumerable<AreYouSureContainer> ToShow(IEnumerable<AreYouSureContainer> containers) =>
        Prepare(containers).Where(container => Guard.Ask(container.ShouldShow, otherwise: false)).DistinctBy(container => container.Title)
            .Take(MostShown);

    /// <summary>The player's answer; none when the question was taken away, because whoever did that leads on.</summary>
    /// <param name="otherwise">Counts when the question itself fails: nobody may be left with buttons that do nothing.</param>
    public static async Task<bool?> AnswerOf(Task<bool> question, bool otherwise)
    {
        try
        {
            return await question;
        }
        catch (OperationCanceledException)
        {
            return null;
        }
        catch (Exception e)
        {
            FirebaseCrashlyticsWrapper.LogExceptionImportant(nameof(AreYouSureChain), e);
            return otherwise;
        }
    }

    /// <summary>Hides all and answers those that work.</summary>
    private static List<AreYouSureContainer> Prepare(IEnumerable<AreYouSureContainer> containers)
    {
        var ready = new List<AreYouSureContainer>();
        foreach (var container in containers)
        {
            container.Hide();
            Guard.Run(() =>
            {
                container.Initialize();
                ready.Add(container);
            });
        }

        return ready;
    }
}
