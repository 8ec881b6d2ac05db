/*
 * Holds at most one realtime connection and derives a state from it. The constructor subscribes to
 * the log-in, reachability and quit events, and their handlers end in Disconnect. Each assignment
 * to Socket recalculates State, which raises StateChanged only if the value differs. Dispose takes
 * the subscriptions back.
 */
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>A realtime connection to the game server.</summary>
public interface IRealtimeSocket
{
    bool IsConnected { get; }
    bool IsConnecting { get; }
    Task CloseAsync();
}

public enum RemoteServicesSocketState { None, Closed, Connecting, Connected }

public interface IRemoteServicesSocket
{
    event Action? StateChanged;

    RemoteServicesSocketState State { get; }
}

/// <summary>
/// Closes the realtime connection when the player logs in again, the internet is lost or the game quits. The game opens no such
/// connection yet, so the state is always <see cref="RemoteServicesSocketState.None"/>.
/// </summary>
public class RemoteServicesSocket : IRemoteServicesSocket, IDisposable
{
    private readonly IRemoteServices remoteServices;
    private readonly IInternetReachabilityService internetReachabilityService;
    private readonly Host host = Host.Current;
    private CancellationTokenSource? cancellationTokenSource = new();

    public RemoteServicesSocket(IRemoteServices remoteServices, IInternetReachabilityService internetReachabilityService)
    {
        this.remoteServices = remoteServices;
        this.internetReachabilityService = internetReachabilityService;
        remoteServices.LoggedIn += OnLoggedIn;
        internetReachabilityService.InternetReachabilityChanged += OnInternetReachabilityChanged;
        host.Quitting += Disconnect;
    }

    public virtual event Action? StateChanged;

    /// <summary>Raised after a disconnect.</summary>
    public event Action? Removed;

    public virtual RemoteServicesSocketState State { get; private set; }

    public virtual IRealtimeSocket? Socket
    {
        get;
        // State follows assignments only: if the assigned object connects later, State keeps its
        // value until Socket is set again.
        protected set
        {
            field = value;
            UpdateState();
        }
    }

    /// <summary>
    /// The three publishers hold a reference to this object through their events until it
    /// unsubscribes here.
    /// </summary>
    public virtual void Dispose()
    {
        remoteServices.LoggedIn -= OnLoggedIn;
        internetReachabilityService.InternetReachabilityChanged -= OnInternetReachabilityChanged;
        host.Quitting -= Disconnect;
        GC.SuppressFinalize(this);
    }

    /// <summary>Does not wait until the connection is closed.</summary>
    public virtual void Disconnect()
    {
        // The close must start before Socket becomes null below, as the reference is gone
        // afterwards.
        Socket?.CloseAsync().Forget();
        cancellationTokenSource?.Cancel();
        cancellationTokenSource?.Dispose();
        // Null makes a second call skip the source, which must not be cancelled again once
        // disposed.
        cancellationTokenSource = null;
        // Runs UpdateState, so StateChanged comes before Removed. Without a connection, the state
        // stays None and only Removed is raised.
        Socket = null;
        Removed?.Invoke();
    }

    private void UpdateState()
    {
        // The order of the cases matters: a socket that reports both connected and connecting
        // counts as Connected, and one that reports neither as Closed.
        var state = Socket switch
        {
            null => RemoteServicesSocketState.None,
            { IsConnected: true } => RemoteServicesSocketState.Connected,
            { IsConnecting: true } => RemoteServicesSocketState.Connecting,
            _ => RemoteServicesSocketState.Closed,
        };
        if (state == State) return;
        State = state;
        StateChanged?.Invoke();
        DevLog.Log("RemoteServices.Socket", $"Socket state changed: {State}");
    }

    private void OnLoggedIn(IRemoteServicesLoginResult result)
    {
        // A failed log-in leaves the present connection open.
        if (Socket != null && result is not RemoteServicesLoginResultFail) Disconnect();
    }

    private void OnInternetReachabilityChanged(bool isReachable)
    {
        // A socket that is still connecting is left alone.
        if (!isReachable && Socket is { IsConnected: true }) Disconnect();
    }
}
