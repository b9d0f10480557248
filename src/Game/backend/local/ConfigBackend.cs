namespace Modules.Contexts.Application.Backend.Local;

/// <summary>The newest levels and advertising rules are those that ship with the game, so there is nothing to fetch.</summary>
public sealed class ConfigBackend : IBackendPart
{
    public void AddTo(BuiltInBackend backend)
    {
        var at = backend.Addresses;
        backend.Post(at.CorvelRemoteConfigsUrl, _ => BackendAnswer.NotAvailable);
        backend.Post(at.GetGivenSeedsUri, _ => BackendAnswer.NotAvailable);
        backend.Post(at.GetSeedUri, _ => BackendAnswer.NotAvailable);
        backend.Post(at.GetAdConfig, _ => BackendAnswer.NotAvailable);
    }
}
