using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>One point for each board of a level: solved, being played, to come.</summary>
public sealed class SplitSelector : UIElement
{
    private const float PointSize = 0.36f;
    private const float Distance = 0.62f;

    private GameObject? _points;

    public override System.Numerics.Vector2 Size => default;

    public static SplitSelector Create() => new GameObject("Points").Add(new SplitSelector());

    public void SetSplit(int splitIndex, int count)
    {
        _points?.Destroy();
        _points = null;
        if (count < 2)
            return;

        _points = new GameObject("Of this level").With(Sliced("ui/counter", (count - 1) * Distance + 0.62f, 0.46f));
        for (int i = 0; i < count; i++)
        {
            var point = Picture(i < splitIndex ? "ui/milestone-reached" : i == splitIndex ? "ui/milestone-now" : "ui/milestone", PointSize);
            _points.Add(new GameObject($"{i + 1}").At((i - (count - 1) / 2f) * Distance, 0).With(point));
        }

        Object.Add(_points);
    }
}
