using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.WinStreak;

/// <summary>A loss would end the row of wins.</summary>
public sealed class WinStreakLoseAreYouSureContainer : AreYouSureContainer
{
    private IWinStreakService _winStreakService = null!;

    public override string Title => "Streak lost?";

    public override void Initialize() => _winStreakService = ContextsContainer.Get<IWinStreakService>();

    public override bool ShouldShow() => _winStreakService.HasWinStreak();

    public override Flow Build(Mood mood) => Column(Stage(PictureHeight, mood, Icon("icons/trophy", 3.2f)), Text("Your win streak will end."));
}
