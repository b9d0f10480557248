using System.Text;
using Engine.Storage;

namespace Modules.Infrastructure;

/// <summary>For authors: writes into the project's built-in resources, from where the next build takes them.</summary>
public static class ResourcesHelper
{
    private const string Resources = "Resources";

    /// <param name="project">The folder that holds the resources folder.</param>
    public static Task SaveAsyncToResources(string project, string text, string directory, string fileName)
    {
        SafeFile.Write(Path.Combine(project, Resources, directory, fileName), Encoding.UTF8.GetBytes(text));
        return Task.CompletedTask;
    }

    public static bool IsExistOnResources(string project, string directory, string fileName) =>
        File.Exists(Path.Combine(project, Resources, directory, fileName));
}
