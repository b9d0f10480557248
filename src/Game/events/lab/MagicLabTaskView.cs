using System.Globalization;
using System.Numerics;
using Engine.Animation;
using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.Tooltips;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>A task with its progress, and the bottle that it fills.</summary>
public sealed class MagicLabTaskView : Component
{
    private const float Width = 7.87f, Height = 1.6f, X = -0.88f, BottleWidth = 1.75f, BottleX = 4.04f;
    private const float IconX = -3.12f, WordsX = 0.68f, WordsWidth = 6.05f, UpperY = 0.34f, LowerY = -0.26f, InfoX = 2, InfoY = 0.1f;
    private const float ColorChange = 0.3f, Grow = 0.3f, GrowFrom = 0.4f;

    private static readonly Color Open = new(0.97f, 0.92f, 0.88f), Completed = new(0.36f, 0.95f, 0);
    private static readonly TextLook
        Task = new(0.52f, TextLook.Plain(0x4B3A78)), Header = new(0.52f, TextLook.Plain(0x17703F)), Done = new(0.44f, TextLook.Plain(0x8A6A5C)),
        Waits = new(0.38f, TextLook.Plain(0x4B3A78));

    private readonly Image _background, _rightBackground, _greenTick = Icon("icons/check", 0.95f);
    private readonly GameObject _open = new("Open"), _completed = new("Completed");
    private readonly Label _completedHeaderText = Words("Completed!", Header);
    private readonly Label _infoText = Text("Waits for the others", Waits, 3.4f);
    private readonly ToolbarButton _toolbarButton;
    private readonly MagicLabBottleView _magicLabBottleView;
    private readonly bool _isCompleted, _isStageOfTaskComplete;

    public MagicLabTaskView(MagicLabTaskViewModel task, MagicLabStageViewModel stage)
    {
        var look = MagicLabLook.GetTaskConfigByType(task.MagicLabTaskType);
        string description = string.Format(CultureInfo.InvariantCulture, look.Description, Number(task.RequiredAmount));
        (_isCompleted, IsNew, _isStageOfTaskComplete) = (task.IsCompleted, task.ShouldPlayTaskCompleteAnimation, stage.IsComplete);
        bool isPoured = stage.IsComplete && !stage.ShouldPlayStageCompleteAnimation;
        _background = Plate(Width, 1);
        _rightBackground = Plate(BottleWidth, 0.72f);
        _toolbarButton = ToolbarButton.Create(new Vector2(Width, Height - 0.1f), Height / 2, _background.Object);
        _magicLabBottleView = new MagicLabBottleView(stage.Id);
        _background.With(Icon(look.Sprite, 0.95f), IconX, 0.06f);
        _background.Object.Add(_open.Add(
            Words(description, Task).Object.At(WordsX, UpperY),
            SmallProgress(WordsWidth, (float)task.CurrentAmount / task.RequiredAmount, $"{Number(task.CurrentAmount)}/{Number(task.RequiredAmount)}")
                .Object.At(WordsX, LowerY)));
        _background.Object.Add(_completed.Add(_completedHeaderText.Object.At(WordsX, UpperY), Words(description, Done).Object.At(WordsX, LowerY)));
        _background.Object.Add(_toolbarButton.Object, _infoText.Object);
        new GameObject("Task").Add(_background.Object.At(X, 0), _rightBackground.Object.At(BottleX, 0)).Add(_greenTick.Object.At(BottleX, 0.06f))
            .Add(_magicLabBottleView.Object.At(BottleX, -0.17f)).Add(this);
        _toolbarButton.SetToolbarModel(look.Hint, null);
        _toolbarButton.OnSelectSuccessEvent += ShowInfoTextOnCompletedTask;
        _infoText.Object.SetActive(false);
        ShowAs(_isCompleted && !IsNew);
        if (_isCompleted && !IsNew)
            _magicLabBottleView.OpenCap();
        _magicLabBottleView.Object.SetActive(!isPoured);
        _greenTick.Object.SetActive(isPoured);
    }

    /// <summary>The player doesn't know yet that it is done.</summary>
    public bool IsNew { get; }

    public Tween PlayTaskCompleteAnimation()
    {
        const float At = 0.3f;
        var header = _completedHeaderText.Object;
        return Sequence.On(this)
            .InsertCall(At, () =>
            {
                ShowAs(isCompleted: true);
                (_background.SpriteRenderer.Color, _rightBackground.SpriteRenderer.Color) = (Open, Open);
                header.Scaled(GrowFrom);
            })
            .Insert(At, _magicLabBottleView.PlayBottleCapOpen())
            .Insert(At + 0.01f, _background.SpriteRenderer.ColorTo(Completed, ColorChange))
            .Insert(At + 0.01f, _rightBackground.SpriteRenderer.ColorTo(Completed, ColorChange))
            .Insert(At + 0.01f, Tween.Number(GrowFrom, 1, Grow, scale => header.Scaled(scale), header).With(Ease.OutBack));
    }

    /// <param name="turn">Seconds until it is poured.</param>
    public Tween PlayBottlePour(int index, float turn, MagicLabCauldronView cauldron) =>
        _magicLabBottleView.PlayBottlePourAnimation(index, turn, Transform.LocalPosition, cauldron);

    public Tween PlayGreenTick() => Sequence.On(this)
        .AppendCall(() =>
        {
            _greenTick.Object.SetActive(true);
            _greenTick.Object.Scaled(GrowFrom);
        })
        .Append(Tween.Number(GrowFrom, 1, Grow, scale => _greenTick.Object.Scaled(scale), _greenTick).With(Ease.OutBack));

    /// <summary>As after cork, pouring and tick.</summary>
    public void ShowPoured()
    {
        ShowAs(isCompleted: true);
        _completedHeaderText.Object.Scaled(1);
        _magicLabBottleView.Object.SetActive(false);
        _greenTick.Object.Scaled(1).SetActive(true);
    }

    private static Label Words(string text, TextLook look) => Text(text, look, WordsWidth, TextAlignment.Left);

    private static Image Plate(float width, float alpha)
    {
        const float Rim = 0.2f;
        var rim = Sliced("events/lab/task-rim", width, Height);
        var face = Sliced("events/lab/task", width - Rim, Height - Rim - 0.12f);
        face.SpriteRenderer.Alpha = alpha;
        return rim.With(face, 0, 0.06f);
    }

    private void ShowAs(bool isCompleted)
    {
        _open.SetActive(!isCompleted);
        _completed.SetActive(isCompleted);
        _toolbarButton.ToggleToolbarInteraction(!isCompleted);
        _background.SpriteRenderer.Color = _rightBackground.SpriteRenderer.Color = isCompleted ? Completed : Open;
    }

    /// <summary>A finished task says why nothing has happened yet.</summary>
    private void ShowInfoTextOnCompletedTask()
    {
        const float Rise = 0.35f, Seconds = 2, FadeAfter = 0.5f;
        var text = _infoText.Object;
        if (!_isCompleted || _isStageOfTaskComplete || text.IsActive)
            return;
        text.At(InfoX, InfoY).SetActive(true);
        _infoText.Renderer.Alpha = 1;
        Sequence.On(text)
            .Insert(0, text.MoveLocalYTo(InfoY + Rise, Seconds).With(Ease.OutSine))
            .Insert(FadeAfter, _infoText.Renderer.FadeTo(0, Seconds).With(Ease.OutSine))
            .AppendCall(() => text.SetActive(false));
    }
}
