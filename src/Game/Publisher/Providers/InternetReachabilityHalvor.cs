/*
 * Probes a URL and keeps the outcome in two properties, which read as unchecked and NotReachable
 * until the first check ends.
 */
using Skirmish.Engine.Device;

namespace Skirmish.Publisher.Providers;

public class InternetReachabilityHalvor : IInternetReachabilityProvider
{
    private const double TimeoutSeconds = 3;

    /// <summary>
    /// Turns true even if the request throws, in which case InternetReachability keeps its previous
    /// value.
    /// </summary>
    public bool IsInternetStatusChecked { get; private set; }
    /// <summary>
    /// Never holds the carrier value, because the probe cannot tell the kind of connection.
    /// </summary>
    public NetworkReachability InternetReachability { get; private set; }

    /// <summary>Assumes a connection if no probe URL is configured.</summary>
    public async Task CheckInternetConnection()
    {
        var url = GameSettings.Current.ProbeUrl;
        try
        {
            var result = url.Length == 0 ? WebResult.Ok : (await Host.Current.Web.Get(url, TimeoutSeconds)).Result;
            // An HTTP error status still proves a connection.
            InternetReachability = result is WebResult.Ok or WebResult.HttpError
                ? NetworkReachability.ReachableViaLocalAreaNetwork
                : NetworkReachability.NotReachable;
        }
        finally { IsInternetStatusChecked = true; }
    }
}
