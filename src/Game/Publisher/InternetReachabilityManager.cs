using Skirmish.Engine.Device;

namespace Skirmish.Publisher;

public sealed class InternetReachabilityManager : IInternetReachabilityManager
{
    private const double MostSeconds = 3;

    public bool IsInternetStatusChecked { get; private set; }
    public NetworkReachability NetworkReachability { get; private set; }

    /// Without an address to ask, a connection is taken for granted.
    public async Task CheckInternetConnection()
    {
        var address = GameSettings.Current.ProbeUrl;
        var reply = address.Length == 0 ? WebResult.Ok : (await Host.Current.Web.Get(address, MostSeconds)).Result;
        // A server that refuses is there all the same.
        NetworkReachability = reply is WebResult.Ok or WebResult.Refused
            ? NetworkReachability.ReachableViaLocalAreaNetwork
            : NetworkReachability.NotReachable;
        IsInternetStatusChecked = true;
    }
}
