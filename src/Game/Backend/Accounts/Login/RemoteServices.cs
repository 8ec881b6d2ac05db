using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Endpoints;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <inheritdoc cref="IRemoteServices"/>
public sealed partial class RemoteServices(
    RemoteServicesStorage storage, IRemoteServicesProvider provider, IInternetReachabilityService reachability,
    IPlatformAccount platform) : IRemoteServices
{
    public const string Tag = "RemoteServices";

    private readonly CancellationTokenSource lifetime = CancellationTokenSource.CreateLinkedTokenSource(Host.Current.Token);
    private NakamaConnectionParams? connection;
    private RemoteServicesAuthParams? authParams;
    private Task<IRemoteServicesLoginResult>? login;

    public event Action<IRemoteServicesLoginResult>? LoggedIn;
    public event Action<IRemoteServicesLogoutResult>? LoggedOut;
    public event Action? AccountChanged;

    public bool IsInitialized => Client != null;
    public bool IsLoggedIn => CurrentAuthProvider is { IsLoggedIn: true };
    public GameServerClient? Client { get; private set; }
    public RemoteServicesAuthProviderDeviceId? AuthProviderDevice { get; private set; }
    public RemoteServicesAuthProviderAbstract? AuthProviderPlatform { get; private set; }
    public RemoteServicesAuthProviderAbstract? CurrentAuthProvider { get; private set; }
    public string CurrentAccountId => storage.AccountId;
    public Account? Account { get; private set; }

    public bool IsExistingAccountDetected =>
        authParams is { AutoDetectAccount: true } && CurrentAuthProvider?.Session is { Created: false }
            && !provider.HasUserProgress();

    public void Initialize(NakamaConnectionParams connectionParams, RemoteServicesAuthParams newAuthParams)
    {
        CorvaneServices.Instance.Initialize(new CorvaneServicesConfig(provider.AppKey)
        {
            GetLevel = provider.GetUserLevel,
            GetPlayingTime = provider.GetUserPlayingTime,
        });
        (connection, authParams) = (connectionParams, newAuthParams);
        var server = new ServerInfo(
            connection.ServerScheme, connection.ServerHost, connection.ServerPort, connection.ServerKey);
        Client = new GameServerClient(server, new RetryConfiguration(connection.GlobalRetryMs, connection.GlobalRetryCount));
        AuthProviderPlatform = new RemoteServicesAuthProviderGpg(Client, storage, platform);
        CurrentAuthProvider = AuthProviderDevice = new RemoteServicesAuthProviderDeviceId(Client, storage);
    }

    public async Task<Session> GetSession()
    {
        if (!IsLoggedIn) throw new CrvException("Unable to retrieve session - user not logged in.");
        if (IsSessionInvalid()) await LoginAgain();
        return CurrentAuthProvider?.Session ?? throw new CrvException("The session has expired, and the log-in failed.");
    }

    public async Task<T> WithSession<T>(Func<Session, Task<T>> call)
    {
        try { return await call(await GetSession()); }
        catch (ApiResponseException error) when (error.StatusCode == 401)
        {
            await LoginAgain();
            return await call(await GetSession());
        }
    }

    public void Dispose() => lifetime.Cancel();

    private bool IsSessionInvalid()
    {
        if (RemoteServicesCheats.Current.SessionAlwaysInvalid) return true;
        return CurrentAuthProvider?.Session is not { HasRefreshExpired: false } session
            || session.WillExpire(DateTime.UtcNow.AddSeconds(connection!.RefreshTokenExpirySeconds));
    }

    private Task LoginAgain()
    {
        CurrentAuthProvider!.Reset();
        return Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: true);
    }

    /// <summary>Reads the account, tells it the game's language and adds the secret of this profile to its log-ins.</summary>
    private async Task UpdateAccount(Session session)
    {
        try
        {
            Account = await Client!.GetAccountAsync(session, lifetime.Token);
            if (!AuthProviderDevice!.IsLinkedTo(Account)) await LinkDevice(session);
            var language = provider.GetUserLangTag();
            if (Account.User is { } user && user.LangTag != language)
                await Client.UpdateAccountAsync(session, user.Username, language, lifetime.Token);
        }
        catch (CrvException error) { DevLog.LogError(Tag, error.Message); }
    }

    private async Task LinkDevice(Session session)
    {
        try { await Client!.LinkDeviceAsync(session, storage.GetOrCreateDeviceId(), lifetime.Token); }
        // This profile has an account of its own, to which a log-out from the platform leads back.
        catch (ApiResponseException error) when (error.StatusCode == 409) { DevLog.Log(Tag, "The device has another account."); }
    }
}
