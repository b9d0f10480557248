using System.Numerics;
using Engine.Scenes;
using Modules.Contexts.Application.Features;
using Modules.Contexts.GamePlay.UI;
using Modules.Infrastructure;

namespace Game.Tests.Gameplay.UI;

public sealed class LevelEndStripTests : PlayFlowTest
{
    private readonly List<string> _played = [];

    public LevelEndStripTests()
    {
        var strips = ContextsContainer.Get<GameFeatures>().LevelEndStrips;
        strips.Add(1, _ => throw new InvalidOperationException("a broken feature"));
        strips.Add(2, isWon => isWon ? new Strip("moon", _played) : null);
        strips.Add(3, isWon => new Strip("hats", _played));
    }

    [Fact]
    public void The_first_feature_with_something_to_tell_has_the_strip()
    {
        ExpectFailure("a broken feature");
        WinLevel();
        Game.RunUntil(() => IsOpen("LevelWinPopUp"), "the win pop-up");
        Host.Run(1.5);
        Assert.Equal(["moon"], _played);

        Tap("Next level");
        Play("level 24\nlose");
        Game.RunUntil(() => IsOpen("TryAgainPopup"), "the question");
        Host.Run(2.5);
        Assert.Equal(["moon", "hats"], _played);
        var strip = ContextsContainer.Get<IPopUpService>().GetPopUp<TryAgainPopup>()!.Object.GetBelow<Strip>()!;
        Assert.InRange(strip.Transform.Position.Y, -8, -6);
    }

    private sealed class Strip : LevelEndStrip
    {
        private readonly string _name;
        private readonly List<string> _played;

        public Strip(string name, List<string> played)
        {
            (_name, _played) = (name, played);
            new GameObject(name).Add(this);
        }

        public override Vector2 Size => new(9, 2);

        protected override void Play() => _played.Add(_name);
    }
}
