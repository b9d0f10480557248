namespace Modules.Contexts.Application.Startup;

public static class SceneNames
{
    public const string Application = "ApplicationScene";
    public const string Home = "HomeScene";
    public const string GamePlay = "GamePlayScene";
    public const string Editor = "EditorScene";
}
