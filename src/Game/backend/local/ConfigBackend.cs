using Engine.Hosting;

namespace Modules.Contexts.Application.Backend.Local;

/// <summary>
/// The newest levels and advertising rules are those that ship with the game, so there is nothing to fetch. Other values come from the
/// folder that the setting "RemoteConfigFolder" names, if it does: "GameEconomyModel.json" holds that document, "IsTimerEnabled.json"
/// true or false.
/// </summary>
public sealed class ConfigBackend : IBackendPart
{
    public const string ValuesAddress = BuiltInBackend.Address + "values";

    private static readonly BackendAnswer NothingNew = new(304, "");

    public void AddTo(BuiltInBackend backend)
    {
        var at = backend.Addresses;
        backend.Post(at.CorvelRemoteConfigsUrl, _ => BackendAnswer.NotAvailable);
        backend.Post(at.GetGivenSeedsUri, _ => BackendAnswer.NotAvailable);
        backend.Post(at.GetSeedUri, _ => BackendAnswer.NotAvailable);
        backend.Post(at.GetAdConfig, _ => BackendAnswer.NotAvailable);
        backend.Get(ValuesAddress, _ => Values());
    }

    private static BackendAnswer Values()
    {
        string folder = World.Current.Settings.GetText("RemoteConfigFolder");
        return Directory.Exists(folder)
            ? BackendAnswer.Of(Directory.GetFiles(folder, "*.json").ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText))
            : NothingNew;
    }
}
