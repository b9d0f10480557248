using Engine.Rendering;
using Engine.Scenes;
using Modules.Contexts.Application.RemoteConfig;
using Modules.Contexts.GamePlay.Serialization;
using Modules.Infrastructure;

namespace Modules.Contexts.GamePlay.BoardItems;

/// <summary>A box that nobody can look into.</summary>
public sealed class QuestionMarkBoardItemView() : PlainBoardItemView(BoardItemType.QuestionMark)
{
    private const float FrontEdge = -0.4f;

    /// <summary>The box that the deployment has chosen, drawn for the interface.</summary>
    public static string Picture =>
        ContextsContainer.Get<RemoteConfigs>().FirebaseRemoteConfigs.FeelingABTestConfig.IsNewBoxEnabled ? "board/question-crate" : "board/question-box";

    /// <summary>Root of all that is drawn.</summary>
    public Transform VisualRootTransform { get; private init; } = null!;

    /// <summary>The edge on which it tips when it lands.</summary>
    public Transform FrontPivot { get; private init; } = null!;

    public static QuestionMarkBoardItemView Create(BoardItemVisualConfig config)
    {
        var mark = new TextRenderer { Text = "?", Size = 0.5f, Style = new TextStyle { Color = Color.Hex(0xFFF3D6) }, Layer = Layers.Board };
        var box = new GameObject("Box").At(0, -FrontEdge).Scaled(config.BoxScale)
            .With(new MeshRenderer { Mesh = config.IsNewBoxEnabled ? QuestionBoxMesh.Crate : QuestionBoxMesh.Parcel })
            .Add(new GameObject("Mark").At(0, 0.01f, -QuestionBoxMesh.Top).With(mark));
        var front = new GameObject("FrontPivot").At(0, FrontEdge).Add(box);
        var root = new GameObject("Visuals").Add(front);
        var view = new QuestionMarkBoardItemView { VisualRootTransform = root.Transform, FrontPivot = front.Transform };
        new GameObject("Question-mark box").With(view).Add(root);
        return view;
    }
}
