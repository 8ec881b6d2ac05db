/*
 * Creates the server client and the log-in providers, and hands out a session that is still
 * usable. Initialize has to succeed first, because it sets the client, the connection parameters
 * and the current provider that the other methods read. GetSession returns the current provider's
 * session, or waits for a renewal, which resets that provider and logs in again. WithSession adds
 * one repeat for a session that the server refuses with 401. Reading the account and linking the
 * device run under cancellation sources tied to the lifetime and the log-in, and Dispose cancels
 * whichever is active.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;

namespace Skirmish.Backend.Accounts.Login;

/// <inheritdoc cref="IRemoteServices"/>
public partial class RemoteServices(
    IRemoteServicesStorage storage, IRemoteServicesProvider provider, IInternetReachabilityService internetReachabilityService,
    IPlatformAccount platformAccount) : IRemoteServices
{
    public const string Tag = "RemoteServices";

    private static readonly HostLocal<bool> refreshSessionThrow401 = new(() => false), sessionIsAlwaysInvalid = new(() => false);

    private readonly CancellationToken lifetime = Host.Current.Token;
    private Task<NakamaAccount?>? accountUpdateTask;
    private Task<IRemoteServicesLoginResult>? loginTask;
    /// <summary>
    /// Keeps the last renewal after it has ended. Only an unfinished task counts as renewing, so
    /// nothing has to clear the field.
    /// </summary>
    private Task<NakamaSession?>? renewal;
    /// <summary>
    /// Noted when a renewal starts and read only while it runs. The reset at its start makes the
    /// providers' own IsLoggedIn useless for that time.
    /// </summary>
    private bool isRenewingPlatform;
    private CancellationTokenSource playerLogin = new();
    private CancellationToken loginCanceller;
    /// <summary>
    /// The account and device sources are set only while their request runs. Their finally blocks
    /// clear the field before the using disposes the source, so Dispose does not cancel a disposed
    /// one.
    /// </summary>
    private CancellationTokenSource? getAccountTokenSource, updateDeviceTokenSource, loginTokenSource;

    /// <summary>Raised once with whether the client could be created, and the error.</summary>
    public event Action<bool, string>? Initialized;

    public event Action<IRemoteServicesLoginResult>? LoggedIn;
    public event Action<IRemoteServicesLogoutResult>? LoggedOut;
    public event Action? AccountChanged;

    /// <summary>Every refresh of a session fails as if the server had refused it.</summary>
    public static bool RefreshSessionThrow401
    {
        get => refreshSessionThrow401.Value;
        set => refreshSessionThrow401.Value = value;
    }

    /// <summary>Every session counts as expired.</summary>
    public static bool SessionIsAlwaysInvalid
    {
        get => sessionIsAlwaysInvalid.Value;
        set => sessionIsAlwaysInvalid.Value = value;
    }

    public GameServerClient? Client { get; private set; }
    public IRemoteServicesStorage Storage => storage;
    public IRemoteServicesProvider Provider => provider;
    public IRemoteServicesConnectionParams? ConnectionParams { get; private set; }
    public IRemoteServicesAuthParams? AuthParams { get; private set; }
    public IRemoteServicesAuthProvider? AuthProviderDevice { get; private set; }
    public IRemoteServicesAuthProvider? AuthProviderPlatform { get; private set; }
    public IRemoteServicesAuthProvider? CurrentAuthProvider { get; private set; }
    public bool IsInitialized { get; private set; }
    public string CurrentAccountId => storage.AccountId;
    public NakamaAccount? Account { get; private set; }

    /// <summary>Stays true while an expired session is renewed.</summary>
    public bool IsLoggedIn => IsRenewing || CurrentAuthProvider is { IsLoggedIn: true };

    public bool IsPlatformLoggedIn => IsRenewing ? isRenewingPlatform : AuthProviderPlatform is { IsLoggedIn: true };

    /// <summary>
    /// False for null and also for a renewal that failed or was cancelled, so the next caller
    /// starts a new one instead of receiving the old failure.
    /// </summary>
    private bool IsRenewing => renewal is { IsCompleted: false };

    /// <summary>
    /// Errors do not reach the caller. They are logged, leave IsInitialized false and are passed on
    /// through Initialized.
    /// </summary>
    public virtual void Initialize(
        IRemoteServicesConnectionParams connectionParams, IRemoteServicesAuthParams authParams, IHttpAdapter? adapter = null)
    {
        (ConnectionParams, AuthParams) = (connectionParams, authParams);
        try
        {
            var address = connectionParams.GetAddress();
            // Checked before anything is built, so a refused address creates neither a client nor
            // a provider.
            if (!GameServerSettings.IsSecure(address)) throw new InvalidOperationException($"{address} needs https.");
            Client = new GameServerClient(
                connectionParams.ServerScheme, connectionParams.ServerHost, connectionParams.ServerPort,
                connectionParams.ServerKey,
                new RetryConfiguration(connectionParams.GlobalRetryMs, connectionParams.GlobalRetryCount), adapter)
            {
                Logger = new RemoteServicesLogger("RemoteServices.Http"),
            };
            // This slot holds the platform provider or, where there is no platform support, the
            // e-mail provider. Code that uses AuthProviderPlatform has to expect both.
            AuthProviderPlatform = platformAccount.IsSupported
                ? new RemoteServicesAuthProviderGpg(Client, provider, storage, platformAccount)
                : new RemoteServicesAuthProviderEmail(Client, storage);
            // The device provider is the current one from the start, but it holds no session yet,
            // so IsLoggedIn stays false until a log-in succeeds.
            CurrentAuthProvider = AuthProviderDevice = new RemoteServicesAuthProviderDeviceId(Client, storage);
            IsInitialized = true;
            Initialized?.Invoke(true, "");
        }
        catch (Exception error)
        {
            DevLog.LogException(error);
            IsInitialized = false;
            Initialized?.Invoke(false, $"Nakama Initialization failed: {error.Message}");
        }
    }

    /// <summary>
    /// Null means that nobody is logged in or that the renewal ended without a session. During a
    /// renewal IsLoggedIn is true, so callers wait here instead of getting null.
    /// </summary>
    public virtual async Task<NakamaSession?> GetSession()
    {
        if (!IsLoggedIn)
        {
            DevLog.LogError(Tag, "Unable to retrieve session - user not logged in.");
            return null;
        }
        return IsRenewing || IsSessionInvalid() ? await RenewSession() : CurrentAuthProvider!.Session;
    }

    /// <summary>
    /// The call can run twice, so it must be repeatable. Only a 401 while logged in leads to the
    /// second run, and an error in that run goes to the caller.
    /// </summary>
    public async Task<T> WithSession<T>(Func<NakamaSession, Task<T>> call)
    {
        // The await has to stay inside the try. If the task were returned directly, its 401 would
        // bypass the catch.
        try { return await call(await this.GetRequiredSession()); }
        catch (NakamaApiException error) when (error.StatusCode == 401 && IsLoggedIn)
        {
            // Renews directly, because GetSession would return the same session again if it still
            // looks valid by its expiry time.
            await RenewSession();
            return await call(await this.GetRequiredSession());
        }
    }

    public virtual void Dispose()
    {
        getAccountTokenSource?.Cancel();
        // The first cancellation can end the log-in, which disposes the other sources.
        updateDeviceTokenSource?.Cancel();
        loginTokenSource?.Cancel();
        AuthProviderDevice?.Dispose();
        AuthProviderPlatform?.Dispose();
    }

    /// <summary>
    /// A missing session gives null here, and null != true counts as invalid, just like a session
    /// that expires too soon.
    /// </summary>
    private bool IsSessionInvalid() => SessionIsAlwaysInvalid
        || CurrentAuthProvider?.Session?.IsValidFor(ConnectionParams!.RefreshTokenExpirySeconds) != true;

    // Other callers of GetSession wait for the same log-in.
    private Task<NakamaSession?> RenewSession()
    {
        if (!IsRenewing)
        {
            // The log-in can use this profile's own account in between.
            isRenewingPlatform = CurrentAuthProvider == AuthProviderPlatform;
            renewal = LoginAgain();
        }
        return renewal!.ForAwaiter();
    }

    private async Task<NakamaSession?> LoginAgain()
    {
        // Without the reset, LoginServer would accept a session that has not expired and return
        // early, even after the server has refused it. The stored tokens are not touched.
        CurrentAuthProvider!.Reset();
        // A renewal must not create an account, or the player would silently continue in an empty
        // one.
        await Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: true);
        // Reads the property again, since the log-in can have changed the provider. The result is
        // null if the log-in left no session.
        return CurrentAuthProvider?.Session;
    }

    /// <summary>
    /// While a read is running, further callers share its result and their own session argument is
    /// ignored.
    /// </summary>
    private Task<NakamaAccount?> UpdateAccount(NakamaSession? session)
    {
        if (accountUpdateTask is not { IsCompleted: false }) accountUpdateTask = ReadAccount(session);
        return accountUpdateTask.ForAwaiter();
    }

    /// <summary>
    /// Failures are only logged. The result is then the account from an earlier read, or null if
    /// there was none, so it does not prove that this read succeeded.
    /// </summary>
    private async Task<NakamaAccount?> ReadAccount(NakamaSession? session)
    {
        using var cancellation = getAccountTokenSource =
            CancellationTokenSource.CreateLinkedTokenSource(lifetime, loginCanceller);
        try
        {
            // Code inside the log-in has to pass its session. During a renewal GetSession waits
            // for that same log-in, which would then wait for itself.
            session ??= await GetSession() ?? throw new CrvException("Session not initialized");
            Account = await Client!.GetAccountAsync(session, canceller: cancellation.Token)
                ?? throw new CrvException("The server sent no account.");
        }
        catch (Exception error) { DevLog.LogError(Tag, error.Message); }
        finally { getAccountTokenSource = null; }
        return Account;
    }

    /// <summary>Adds the secret of this profile to the log-ins of the account.</summary>
    private async Task UpdateDevice(NakamaSession session)
    {
        var deviceId = storage.GetOrCreateDeviceId();
        // Without an account it is unknown which devices are linked, so nothing is sent. An
        // account with a null device list counts as not linked.
        if (Account == null || Account.Devices?.Any(device => device.Id == deviceId) == true) return;
        using var cancellation = updateDeviceTokenSource =
            CancellationTokenSource.CreateLinkedTokenSource(lifetime, loginCanceller);
        // This profile can have an account of its own, to which a log-out from the platform leads back.
        try { await Client!.LinkDeviceAsync(session, deviceId, canceller: cancellation.Token); }
        catch (Exception error) { DevLog.LogError(Tag, error.Message); }
        finally { updateDeviceTokenSource = null; }
    }
}
