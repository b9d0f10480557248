using System.Numerics;
using Engine.Animation;
using Engine.Scenes;
using Modules.Infrastructure;

namespace Modules.Contexts.Home.MagicLab;

/// <summary>The tasks of one stage.</summary>
public sealed class MagicLabStageView : Component
{
    private const float FirstY = -3.52f, Distance = 1.72f;

    public MagicLabStageView(MagicLabStageViewModel stage)
    {
        StageId = stage.Id;
        var page = new GameObject("Stage");
        MagicLabTaskViews = [.. stage.MagicLabTaskModels.Select(task => new MagicLabTaskView(task, stage))];
        for (int i = 0; i < MagicLabTaskViews.Count; i++)
            page.Add(MagicLabTaskViews[i].Object.At(0, FirstY - i * Distance));
        page.Add(this);
    }

    public int StageId { get; }

    public IReadOnlyList<MagicLabTaskView> MagicLabTaskViews { get; }

    /// <summary>All bottles fly to the pot, wait around it and are poured one after another.</summary>
    public Sequence PlayPouring(MagicLabCauldronView cauldron)
    {
        const float First = 0.5f, Between = 0.16f, Tick = 0.5f, Pour = 1.5f, LongestTurn = 1.4f, AllTurns = 3.1f;
        var pouring = Sequence.On(Object);
        for (int i = 0; i < MagicLabTaskViews.Count; i++)
        {
            var task = MagicLabTaskViews[i];
            float leaves = First + i * Between;
            float pours = Pour + i * Math.Min(LongestTurn, AllTurns / MagicLabTaskViews.Count);
            pouring.Insert(leaves, task.PlayBottlePour(i, pours - leaves, cauldron)).Insert(leaves + Tick, task.PlayGreenTick());
        }

        return pouring;
    }

    /// <summary>For whoever doesn't want to see it.</summary>
    public void ShowPoured()
    {
        foreach (var task in MagicLabTaskViews)
            task.ShowPoured();
    }

    /// <summary>The tasks of a new stage pop up one after another.</summary>
    public Sequence ShowTaskPopUpAnimations()
    {
        const float Between = 0.08f, Grow = 0.3f;
        var motion = Sequence.On(Object);
        for (int i = 0; i < MagicLabTaskViews.Count; i++)
        {
            var task = MagicLabTaskViews[i].Object;
            motion.InsertCall(0, () => task.Scaled(0))
                .Insert(0.01f + i * Between, Tween.Number(0, 1, Grow, scale => task.Scaled(scale), task).With(Ease.OutBack));
        }

        return motion;
    }
}
