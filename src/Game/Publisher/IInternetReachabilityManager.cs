namespace Skirmish.Publisher;

/// Whether there is a connection, as far as the last check knows.
public interface IInternetReachabilityManager
{
    bool IsInternetStatusChecked { get; }
    NetworkReachability NetworkReachability { get; }
    Task CheckInternetConnection();
}
