using Engine.Scenes;
using Modules.Contexts.Application.Backend.Local;
using Modules.Contexts.Application.Features;
using Modules.Contexts.Application.Player;
using Modules.Contexts.Application.Sync;
using Modules.Contexts.GamePlay.UI;
using Modules.Contexts.Home.BetweenLevels;
using Modules.Infrastructure;

namespace Game.Tests.Application.Features;

/// <summary>A live event that adds one of everything: a kite for every won level. It tells what it heard, one letter a call.</summary>
internal sealed class Kites : IBackendPart
{
    public string Heard { get; private set; } = "";

    public KiteService Service { get; private set; } = null!;

    /// <summary>What each of its calls does besides.</summary>
    public Action Also { get; init; } = () => { };

    public void Install(GameFeatures game)
    {
        Service = new KiteService(new SaveLoad<KiteModel>("KiteModel"));
        game.Services.RegisterSingletonUsingInstance(Service);
        game.Welcoming.Add(60, () => new Step(this, 'w'));
        game.AfterWin.Add(20, () => new Step(this, 'W'));
        game.AfterLoss.Add(20, () => new Step(this, 'L'));
        game.LevelStarted.Add(20, _ => Hear('s'));
        game.LevelWon.Add(160, won => { Hear('v'); Service.Count(won.Number); });
        game.LevelWon.Add(180, won => Hear(won.Number < game.Services.GetInstance<IPlayerService>()!.GetLevel() ? 'r' : '?'));
        game.LevelLost.Add(50, lost => Hear(lost.IsGivenUp ? 'g' : 'q'));
        game.LevelAbandoned.Add(20, () => Hear('a'));
        game.GiveUpWarnings.Add(20, () => new Warning(this));
        game.AtHome.Add(home => { Hear('h'); home.HomeController.Object.Add(new GameObject("Kite")); });
        game.ReportValues.Add("kites", () => Service.Kites);
        game.Debug.Add(new DebugEntry("Kites", "Lose all", Service.DeleteData));
        game.Backend.Add(this);
    }

    public void AddTo(BuiltInBackend backend) => backend.Get(BuiltInBackend.Address + "events/kites", _ => BackendAnswer.Done);

    private void Hear(char call)
    {
        Heard += call;
        Also();
    }

    private sealed class Step(Kites kites, char call) : HomeStep
    {
        public override Task ExecuteAsync(bool areRemainingCommandsSkippable)
        {
            kites.Hear(call);
            return Task.CompletedTask;
        }
    }

    private sealed class Warning(Kites kites) : AreYouSureContainer
    {
        public override string Title => "Kites lost?";

        public override Flow Build(Mood mood) => Kit.Column(Kit.Text("Your kites will fly away."));

        public override bool ShouldShow()
        {
            kites.Hear('?');
            return kites.Service.Kites > 0;
        }
    }
}

internal sealed class KiteModel
{
    public int Kites { get; set; }
}

internal sealed class KiteService(ISaveLoad<KiteModel> saveLoad) : SavedService<KiteModel>(saveLoad, "KiteModel"), IInitializable
{
    public int Kites => Model.Kites;

    public void Count(int kites)
    {
        Model.Kites += kites;
        Mark();
    }
}
