using Engine.Scenes;
using Engine.Staging;

namespace Stage.Scenes;

internal static class StageScenes
{
    private static IEnumerable<Type> All =>
        typeof(StageScenes).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IStageScene)));

    public static string Names => string.Join(", ", All.Select(type => type.Name).Order());

    public static void Open(string name, SceneManager scenes)
    {
        var type = All.FirstOrDefault(type => type.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? throw new StageException($"there is no scene \"{name}\"; there are: {Names}");
        var scene = (IStageScene)Activator.CreateInstance(type)!;
        scenes.Register(type.Name, scene.Build);
        scenes.Load(type.Name);
    }
}
