namespace Skirmish.Publisher;

/// <summary>The result of the last connectivity check.</summary>
public interface IInternetReachabilityManager
{
    bool IsInternetStatusChecked { get; }
    NetworkReachability NetworkReachability { get; }
    Task CheckInternetConnection();
}
