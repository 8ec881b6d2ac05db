using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;

namespace Skirmish.Backend.Accounts.Login;

/// <inheritdoc cref="IRemoteServices"/>
public abstract partial class RemoteServices(
    RemoteServicesStorage storage, IRemoteServicesProvider provider, IInternetReachabilityService reachability,
    IPlatformAccount platform) : IRemoteServices
{
    public const string Tag = "RemoteServices";

    private readonly CancellationTokenSource lifetime = CancellationTokenSource.CreateLinkedTokenSource(Host.Current.Token);
    private RemoteServicesAuthParams? authParams;
    private Task<IRemoteServicesLoginResult>? login;
    private Task<NakamaSession>? renewal;

    public event Action<IRemoteServicesLoginResult>? LoggedIn;
    public event Action<IRemoteServicesLogoutResult>? LoggedOut;
    public event Action? AccountChanged;

    public bool IsInitialized => Client != null;

    /// <summary>Stays true while an expired session is renewed.</summary>
    public bool IsLoggedIn => IsRenewing || CurrentAuthProvider is { IsLoggedIn: true };

    public GameServerClient? Client { get; private set; }
    public RemoteServicesAuthProviderDeviceId? AuthProviderDevice { get; private set; }
    public RemoteServicesAuthProviderAbstract? AuthProviderPlatform { get; private set; }
    public RemoteServicesAuthProviderAbstract? CurrentAuthProvider { get; private set; }
    public string CurrentAccountId => storage.AccountId;
    public NakamaAccount? Account { get; private set; }

    public IRemoteServicesProvider Provider => provider;

    private bool IsRenewing => renewal is { IsCompleted: false };

    public virtual void Initialize(NakamaConnectionParams connection, RemoteServicesAuthParams newAuthParams)
    {
        if (!GameServerSettings.IsSecure(connection.Address)) throw new InvalidOperationException($"{connection} needs https.");
        authParams = newAuthParams;
        Client = new GameServerClient(
            connection.ServerScheme, connection.ServerHost, connection.ServerPort, connection.ServerKey,
            new RetryConfiguration(connection.GlobalRetryMs, connection.GlobalRetryCount));
        var sessionMargin = connection.RefreshTokenExpirySeconds;
        AuthProviderPlatform = new RemoteServicesAuthProviderGpg(Client, storage, platform, sessionMargin);
        CurrentAuthProvider = AuthProviderDevice = new RemoteServicesAuthProviderDeviceId(Client, storage, sessionMargin);
    }

    public bool IsAccountChanged(string previousAccountId) => previousAccountId.Length == 0
        ? IsAutoDetectedAccount() : previousAccountId != CurrentAccountId;

    public async Task<NakamaSession> GetSession()
    {
        if (!IsLoggedIn) throw new CrvException("Unable to retrieve session - user not logged in.");
        return IsRenewing || IsSessionInvalid() ? await RenewSession() : CurrentAuthProvider!.Session!;
    }

    public async Task<T> WithSession<T>(Func<NakamaSession, Task<T>> call)
    {
        try { return await call(await GetSession()); }
        catch (NakamaApiException error) when (error.StatusCode == 401) { return await call(await RenewSession()); }
    }

    public void Dispose() => lifetime.Cancel();

    private bool IsAutoDetectedAccount() => authParams is { AutoDetectAccount: true }
        && CurrentAuthProvider?.Session is { Created: false } && !provider.HasUserProgress();

    private bool IsSessionInvalid() =>
        RemoteServicesCheats.Current.SessionAlwaysInvalid || CurrentAuthProvider is not { IsSessionValid: true };

    private Task<NakamaSession> RenewSession()
    {
        if (!IsRenewing) renewal = LoginAgain();
        return renewal!.ForAwaiter();
    }

    private async Task<NakamaSession> LoginAgain()
    {
        CurrentAuthProvider!.Reset();
        await Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: true);
        return CurrentAuthProvider?.Session ?? throw new ExpiredSessionException();
    }

    /// <summary>Reads the account and stores what has changed there. The log-in goes on if that fails.</summary>
    private async Task UpdateAccount(NakamaSession session)
    {
        try
        {
            Account = await Client!.GetAccountAsync(session, canceller: lifetime.Token);
            await UpdateDevice(session, Account);
            await UpdateLangTag(session, Account);
        }
        catch (CrvException error) { DevLog.LogError(Tag, error.Message); }
    }

    /// <summary>Adds the secret of this profile to the log-ins of the account.</summary>
    private async Task UpdateDevice(NakamaSession session, NakamaAccount account)
    {
        if (AuthProviderDevice!.IsLinkedTo(account)) return;
        try { await Client!.LinkDeviceAsync(session, storage.GetOrCreateDeviceId(), canceller: lifetime.Token); }
        // This profile has an account of its own, to which a log-out from the platform leads back.
        catch (NakamaApiException error) when (error.StatusCode == 409) { Log("The device has another account."); }
    }

    private async Task UpdateLangTag(NakamaSession session, NakamaAccount account)
    {
        var language = provider.GetUserLangTag();
        if (account.User is { } user && user.LangTag != language)
            await Client!.UpdateAccountAsync(session, user.Username, langTag: language, canceller: lifetime.Token);
    }

    private sealed class ExpiredSessionException()
        : CrvException("The session has expired, and the log-in failed."), ITemporaryError;
}
