using Engine.Rendering;
using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Game.Tests.Infrastructure.UI;

public sealed class ScreenPopUpTests : ScreenTest
{
    private const float BelowBank = 5, BehindBank = 7;

    private Parade _parade = null!;
    private int _clicks;

    public ScreenPopUpTests()
    {
        Root.Add(new CustomUpdater());
        ContextsContainer.CurrentContext!.Container.RegisterSingletonUsingInstance(Root.Get<CustomUpdater>()!);
        PopUpTemplates.Register(nameof(Parade), () => new GameObject().With(_parade = new Parade(() => _clicks++)));
    }

    [Theory]
    [InlineData(400, 900)]
    [InlineData(1080, 1920)]
    [InlineData(1280, 800)]
    [InlineData(1400, 600)]
    public void Its_scenery_fills_every_window(int width, int height)
    {
        Open();
        Resize(width, height);
        var pictures = _parade.Object.GetAllBelow<SpriteRenderer>().Where(picture => picture.Object.GetAbove<Marked>() is not null).ToList();
        var half = ScreenMarkers.HalfWindow();

        Assert.True(pictures.Max(picture => picture.Transform.Position.X + (picture.Size ?? picture.Sprite!.Size).X / 2) >= half.X);
        Assert.True(pictures.Min(picture => picture.Transform.Position.X - (picture.Size ?? picture.Sprite!.Size).X / 2) <= -half.X);
        Assert.True(pictures.Max(picture => picture.Transform.Position.Y + (picture.Size ?? picture.Sprite!.Size).Y / 2) >= half.Y);
        Assert.True(pictures.Min(picture => picture.Transform.Position.Y - (picture.Size ?? picture.Sprite!.Size).Y / 2) <= -half.Y);
    }

    [Fact]
    public void What_has_passed_behind_the_head_cant_be_pressed()
    {
        Open();
        Tap(0, BelowBank - 1);
        Assert.Equal(1, _clicks);
        _parade.Row.Object.At(0, BehindBank);
        Tap(0, BehindBank);
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData("closes")]
    [InlineData("all close")]
    [InlineData("scene ends")]
    public void Touches_return_however_it_ends(string end)
    {
        Open();
        _parade.Hold();
        Tap(0, BelowBank - 1);
        Assert.Equal(0, _clicks);

        if (end == "closes")
            PopUps.ClosePopUp();
        else if (end == "all close")
            PopUps.CloseAllPopUps();
        else
            _parade.Object.Destroy();
        Assert.Empty(InputBlock.Open);
        _parade.Hold(); // what plays late asks once more
        Assert.Empty(InputBlock.Open);
    }

    private void Open()
    {
        PopUps.OpenPopUp(new PopUpArguments { Name = nameof(Parade) });
        Run(1);
    }

    private sealed class Marked : Component;

    private sealed class Parade(Action clicked) : ScreenPopUp
    {
        public Button Row { get; private set; } = null!;

        protected override string Title => "Parade";

        protected override string Scenery => "events/hats/beach";

        public void Hold() => HoldTouches();

        protected override GameObject Background() => base.Background().With(new Marked());

        protected override GameObject Content() => new GameObject("Rows").With(Row = MainButton("Row", clicked).With(Room(1, 1)));

        protected override void OnShow()
        {
            Row.Object.At(0, BelowBank - 1);
            Head.On(new GameObject("Bank"), BelowBank);
        }
    }
}
