using System.Net.NetworkInformation;
using Modules.Contexts.Application.Backend.Local;

namespace Modules.Contexts.Application.Backend;

/// <summary>The one answer to "is there a network".</summary>
public static class Connection
{
    /// <summary>With the backend inside, the game has all it needs on a machine without any.</summary>
    public static bool IsAvailable =>
        BuiltInBackend.Current.IsInUse ? !BuiltInBackend.Current.IsOffline : NetworkInterface.GetIsNetworkAvailable();
}
