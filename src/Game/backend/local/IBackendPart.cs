namespace Modules.Contexts.Application.Backend.Local;

/// <summary>A feature's half of the built-in backend. It lies in the feature's folder, and the feature's <c>Install</c> hands it over.</summary>
public interface IBackendPart
{
    /// <summary>Says what it answers at which address.</summary>
    void AddTo(BuiltInBackend backend);
}
