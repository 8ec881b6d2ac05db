/*
 * Forwards every status query and connectivity check to the injected provider and keeps no copy,
 * so results change only when the provider's do.
 */
using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher;

public sealed class InternetReachabilityManager(IInternetReachabilityProvider provider) : IInternetReachabilityManager
{
    public bool IsInternetStatusChecked => provider.IsInternetStatusChecked;
    public NetworkReachability NetworkReachability => provider.InternetReachability;
    public Task CheckInternetConnection() => provider.CheckInternetConnection();
}
