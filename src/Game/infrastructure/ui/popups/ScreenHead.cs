using System.Numerics;
using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using static Modules.Infrastructure.Kit;

namespace Modules.Infrastructure;

/// <summary>The upper end of a <see cref="ScreenPopUp"/>: a title from which the clock hangs, "?" at its left and close at its right.</summary>
public sealed class ScreenHead : UIElement
{
    private const float TitleY = 8.54f, ClockBelow = 0.96f, SideX = 4.6f;
    private const int AboveRows = 1;

    private readonly GameObject _ground = new("Ground");
    private readonly GameObject _buttons = new("Buttons");
    private readonly Button? _information;
    private readonly CounterView _clock = Amount("icons/clock", "", 0.72f);
    private readonly Timer _timer;

    public ScreenHead(string title, Action close, string? information)
    {
        Plate = Kit.Plate(title);
        _timer = new Timer { TimeText = _clock.Label };
        _clock.Label.Renderer.Order = 1; // after the title, whose lower edge it nearly touches, so that both are written together
        _clock.Object.Add(_timer);
        _clock.Object.SetActive(false);
        if (information is not null)
            Put(_information = PictureButton(QuestionMark(), () => SignalBus.Get<OpenPopUpSignal>().Invoke(new PopUpArguments { Name = information })), -SideX);
        Put(CloseButton(close), SideX);
        // A scene that sorts its own things, such as rocks and their players, stays below.
        new GameObject("Head").At(0, TitleY).With(new SortingGroup { Layer = Layers.Flat, Order = 1 })
            .Add(_ground, _clock.Object.At(0, -ClockBelow), Plate.Object, _buttons).Add(this);
    }

    public override Vector2 Size => new(View.X, 2 * (View.Y / 2 - TitleY));

    public TitlePlate Plate { get; }

    /// <summary>False while it can't be left this way, such as before a prize is claimed.</summary>
    public bool HasButtons
    {
        set => _buttons.SetActive(value);
    }

    /// <summary>False when there is nothing to explain any more, such as at the end of an event.</summary>
    public bool HasInformation
    {
        set => _information?.Object.SetActive(value);
    }

    /// <summary>Shows below the title how long it still lasts.</summary>
    public void CountDown(DateTime end, Action over)
    {
        _clock.Object.SetActive(true);
        _timer.Initialize(end, over);
    }

    public void HideClock() => _clock.Object.SetActive(false);

    /// <summary>
    /// What lies between the head and whatever passes behind it, such as a bank of clouds, down to this height. What is hidden by it can't
    /// be pressed.
    /// </summary>
    public ScreenHead On(GameObject ground, float lowerEnd)
    {
        const float Beyond = 20;
        var blocker = new GameObject("Blocker").At(0, lowerEnd + Beyond / 2 - TitleY)
            .With(new BoxCollider2D { Size = new Vector2(1000, Beyond) }).Add(new UITouchBlockerElement { RaycastOrder = AboveRows });
        _ground.Add(blocker.Object, ground.At(ground.Transform.LocalPosition.X, ground.Transform.LocalPosition.Y - TitleY));
        return this;
    }

    private static Image QuestionMark() =>
        Picture("ui/button-round", 1.05f).With(Text("?", new TextLook(0.78f, TextLook.Outlined(0xFFF9E6, 0x2C1D52))), 0, 0.06f);

    private void Put(Button button, float x)
    {
        button.RaycastOrder = AboveRows + 1;
        _buttons.Add(button.Object.At(x, 0.02f));
    }
}
