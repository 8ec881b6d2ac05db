namespace Skirmish.Publisher.Providers;

/// <summary>Checks whether the internet can be reached.</summary>
public interface IInternetReachabilityProvider
{
    bool IsInternetStatusChecked { get; }
    NetworkReachability InternetReachability { get; }
    Task CheckInternetConnection();
}
