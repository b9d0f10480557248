using Engine.Storage;
using Modules.Contexts.Application.Attribution;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Player;
using Modules.Infrastructure;

namespace Game.Tests.Application;

public sealed class AttributionTests : GameRun
{
    private readonly List<LocalReport> _reports = [];

    public AttributionTests() => LocalReports.Current.Written += _reports.Add;

    [Fact]
    public void What_is_known_of_the_player_is_kept_and_reported_once()
    {
        CorvelEngineThreadExecuter.Initialize(); // the tests' own scene was the first
        Start(24);
        Assert.Equal("Local", Player.GetAttributionModel()!.Network);
        Assert.Single(_reports, report => report.Name == "on_adjust_attribution");
        _reports.Clear();
        var service = (LocalAttribution)ContextsContainer.Get<IAttribution>();
        service.Answer(null);
        service.Answer(new AdjustAttributionModel { Network = "early" });
        service.Answer(new AdjustAttributionModel { Network = "Posters", CostAmount = 0.25 });
        Host.Run(0.1);

        Assert.Equal(("Posters", ""), (Player.GetAttributionModel()!.Network, Player.GetAttributionModel()!.Campaign));
        var reported = Assert.Single(_reports, report => report.Name == "on_adjust_attribution");
        Assert.Equal<object>(["", "", "Posters", "", "", "", "", "", 0.25, "", ""], reported.Values.Select(value => value.Value));
    }

    [Fact]
    public void Levels_with_a_name_there_are_milestones()
    {
        string folder = Path.Combine(World.Files.Temporary, "deployment");
        SafeFile.Write(Path.Combine(folder, "AdjustStatConfigModel.json"), """
            { "levelStatModels": [{ "reachedLevel": 25, "eventToken": "first" }, { "reachedLevel": 25, "eventToken": "second" }] }
            """u8);
        World.Settings.SetText("RemoteConfigFolder", folder);
        Start(24);
        Player.IncreaseLevel();
        SignalBus.Get<LevelIncreasedSignal>().Invoke();
        Player.IncreaseLevel();
        SignalBus.Get<LevelIncreasedSignal>().Invoke();
        Assert.Equal(["first"], _reports.Where(report => report.Kind == "attribution").Select(report => report.Name));
    }
}
