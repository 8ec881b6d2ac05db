using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

public partial class RemoteServices
{
    /// <summary>How long an existing session must still last, in seconds, to be used for a log-in.</summary>
    public const int SessionMargin = 60;

    private void LoginStart()
    {
        loginTokenSource?.Cancel();
        loginTokenSource = CancellationTokenSource.CreateLinkedTokenSource(lifetime, loginCanceller);
    }

    private void LoginFinish()
    {
        loginTokenSource?.Dispose();
        loginTokenSource = null;
    }

    /// <summary>
    /// Logs in to the account of the platform's player. If there is none, the player's account on this computer gets the platform
    /// account.
    /// </summary>
    private async Task<IRemoteServicesLoginResult> LoginServerNative(bool force)
    {
        LoginStart();
        try
        {
            var canceller = loginTokenSource!.Token;
            if (Device is { IsIdentified: false, IsLoggedIn: false })
            {
                Log("Auth platform | SERVER | Case 0: User hasn't tried to login with device...");
                await LoginServer(force: false, Device, canceller);
            }
            Log("Auth platform | SERVER | Case 1: General platform authentication...");
            var error = await LoginServer(force: false, Platform, canceller);
            if (Device is { IsLoggedIn: true } && Platform is { IsIdentified: true, IsLoggedIn: false }
                && await LinkPlatform(canceller))
                return new RemoteServicesLoginResultSuccess(Platform.PlatformType, IsCreated: false);
            // If it is unknown whether this computer has an account, a new one could separate the player from its progress.
            if (force && Device.IsIdentified && Platform is { IsIdentified: true, IsLoggedIn: false } && error.Length == 0)
            {
                Log("Auth platform | SERVER | Case 3: User has NO device account and NO platform account. "
                    + $"IsLoggedIn by device_id: {Device.IsLoggedIn}, IsLoggedIn by platform_id: {Platform.IsLoggedIn}. "
                    + "Try force authenticate...");
                error = await LoginServer(force: true, Platform, canceller);
            }
            if (!Platform.IsLoggedIn) return new RemoteServicesLoginResultFail(Platform.PlatformType, error);
            await AcceptPlatform();
            return new RemoteServicesLoginResultSuccess(Platform.PlatformType, Platform.Session is { Created: true });
        }
        catch (Exception exception)
        {
            var error = $"Platform authentication failed. Unsupported exception occured: {exception.Message}";
            DevLog.LogError(Tag, error);
            return new RemoteServicesLoginResultFail(Platform.PlatformType, error);
        }
        finally { LoginFinish(); }
    }

    private async Task<bool> LinkPlatform(CancellationToken canceller)
    {
        Log("Auth platform | SERVER | Case 2: User HAS device account and has NO platform account. "
            + "Linking platform account to device account...");
        if (!await Platform.Link(Device.Session!, canceller))
        {
            Log("Auth platform | SERVER | Cannot link platform account to device account. Account has other platform linked.");
            return false;
        }
        Log("Auth platform | SERVER | Linking succeeded.");
        StoreTokens(Platform);
        await AcceptPlatform();
        return true;
    }

    /// <param name="linksDevice">Whether the account also belongs to this computer.</param>
    private async Task AcceptPlatform(bool linksDevice = true)
    {
        CurrentAuthProvider = Platform;
        Device.Reset();
        storage.SetUserId(Platform.UserId);
        storage.SetPlatformUserId(Platform.PlatformType, Platform.UserId);
        storage.SetAccountId(Platform.Session!.UserId);
        await UpdateAccount(Platform.Session);
        if (linksDevice) await UpdateDevice(Platform.Session);
    }

    private async Task<IRemoteServicesLoginResult> LoginServerDevice(bool force)
    {
        LoginStart();
        try
        {
            Log("Auth device | SERVER | Starting...");
            var error = await LoginServer(force, Device, loginTokenSource!.Token);
            if (Device is { IsLoggedIn: true, Session: { } session })
            {
                CurrentAuthProvider = Device;
                storage.SetUserId(Device.UserId);
                storage.SetAccountId(session.UserId);
                await UpdateAccount(session);
                await UpdateDevice(session);
            }
            Log($"Auth device | SERVER | Authentication finished with result: {Device.IsLoggedIn}");
            return Device.IsLoggedIn
                ? new RemoteServicesLoginResultSuccess(Device.PlatformType, Device.Session is { Created: true })
                : new RemoteServicesLoginResultFail(Device.PlatformType, error);
        }
        catch (Exception exception)
        {
            var error = $"Auth device | SERVER | FAILED | Unsupported exception occured: {exception.Message}";
            DevLog.LogError(Tag, error);
            DevLog.LogException(exception);
            return new RemoteServicesLoginResultFail(Device.PlatformType, error);
        }
        finally { LoginFinish(); }
    }

    /// <summary>Returns the message of an exception, or an empty text.</summary>
    private async Task<string> LoginServer(bool force, IRemoteServicesAuthProvider auth, CancellationToken canceller)
    {
        var name = auth.GetType().Name;
        try
        {
            Log($"Trying to login with provider {name} and create account: {force}");
            await auth.LoginServer(force, SessionMargin, canceller);
            if (auth.IsLoggedIn) CurrentAuthProvider = auth;
            StoreTokens(auth);
            Log($"{name} finished, isLoggedIn is {auth.IsLoggedIn}");
            return "";
        }
        catch (Exception error)
        {
            DevLog.LogError(Tag, error.Message);
            return $"Nakama Authentication failed: {error.Message}";
        }
    }

    /// <summary>Keeps the tokens for the next run, or deletes them if the player is not logged in.</summary>
    private void StoreTokens(IRemoteServicesAuthProvider auth)
    {
        var session = auth.IsLoggedIn ? auth.Session : null;
        storage.SetAuthToken(auth.PlatformType, session?.AuthToken ?? "");
        storage.SetAuthRefreshToken(auth.PlatformType, session?.RefreshToken ?? "");
    }
}
