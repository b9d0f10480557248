using Engine.Scenes;

namespace Stage.Scenes;

/// <summary>Something to look at on its own. A class in this folder is all it takes; its name is the scene's.</summary>
public interface IStageScene
{
    void Build(Scene scene);
}
