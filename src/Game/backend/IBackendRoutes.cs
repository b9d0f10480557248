namespace Modules.Contexts.Application.Backend;

/// <summary>What the built-in backend answers for one feature.</summary>
public interface IBackendRoutes;
