using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>A realtime connection to the game server.</summary>
public interface IRealtimeSocket
{
    bool IsConnected { get; }
    bool IsConnecting { get; }
    Task Close();
}

public enum RemoteServicesSocketState { None, Closed, Connecting, Connected }

public interface IRemoteServicesSocket
{
    event Action? StateChanged;

    RemoteServicesSocketState State { get; }
}

/// <summary>
/// Closes the realtime connection when the player logs in again or the internet is lost. The game opens no such connection yet,
/// so the state is always <see cref="RemoteServicesSocketState.None"/>.
/// </summary>
public sealed class RemoteServicesSocket : IRemoteServicesSocket, IDisposable
{
    private readonly IRemoteServices remoteServices;
    private readonly IInternetReachabilityService reachability;

    public RemoteServicesSocket(IRemoteServices remoteServices, IInternetReachabilityService reachability)
    {
        (this.remoteServices, this.reachability) = (remoteServices, reachability);
        remoteServices.LoggedIn += OnLoggedIn;
        reachability.InternetReachabilityChanged += OnReachabilityChanged;
    }

    public event Action? StateChanged;

    public IRealtimeSocket? Socket
    {
        get;
        set
        {
            var previousState = State;
            field = value;
            if (State == previousState) return;
            DevLog.Log("RemoteServices.Socket", $"Socket state changed: {State}");
            StateChanged?.Invoke();
        }
    }

    public RemoteServicesSocketState State => Socket switch
    {
        null => RemoteServicesSocketState.None,
        { IsConnected: true } => RemoteServicesSocketState.Connected,
        { IsConnecting: true } => RemoteServicesSocketState.Connecting,
        _ => RemoteServicesSocketState.Closed,
    };

    public void Dispose()
    {
        remoteServices.LoggedIn -= OnLoggedIn;
        reachability.InternetReachabilityChanged -= OnReachabilityChanged;
        Disconnect();
    }

    private void OnLoggedIn(IRemoteServicesLoginResult result)
    {
        if (result is RemoteServicesLoginResultSuccess) Disconnect();
    }

    private void OnReachabilityChanged(bool isReachable)
    {
        if (!isReachable && State == RemoteServicesSocketState.Connected) Disconnect();
    }

    private void Disconnect()
    {
        if (Socket == null) return;
        Socket.Close().Forget();
        Socket = null;
    }
}
