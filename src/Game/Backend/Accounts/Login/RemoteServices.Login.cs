using Skirmish.Framework.Logging;
using static Skirmish.Backend.Accounts.Login.RemoteServicesPlatformType;

namespace Skirmish.Backend.Accounts.Login;

public partial class RemoteServices
{
    private const string LockedKeyStoreMessage =
        "Your progress is saved on this computer only, because the password store with your log-in does not answer. "
        + "Unlock it and restart the game, or sign in to your account in the settings.";

    private bool isKeyStoreLocked, hasCheckedServer;

    public bool IsAskingPlayer { get; private set; }

    private IRemoteServicesAuthProvider Platform => AuthProviderPlatform!;
    private IRemoteServicesAuthProvider Device => AuthProviderDevice!;

    private bool IsNewPlayer => !IsLoggedIn && !provider.HasUserProgress() && !storage.HasUserId() && !storage.HasAccountId()
        && !storage.HasPlatformUserId(Platform.PlatformType);

    public async Task<IRemoteServicesLoginResult> LoginAuto()
    {
        if (IsInitialized && AuthParams!.AutoLoginOnStart && IsNewPlayer)
        {
            Log("Auth auto login | START | Auto login...");
            var isSignedIn = await Platform.LoginNativeAuto();
            if (isSignedIn) storage.SetPlatformUserId(Platform.PlatformType, Platform.UserId);
            Log(isSignedIn ? "Auth auto login | SUCCESS | Auto login succeeded."
                : "Auth auto login | FAIL | Auto login failed. User must login manually.");
        }
        return await Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: false);
    }

    public virtual async Task<IRemoteServicesLoginResult> Login(
        bool createAccount, bool forceNativeLogin, bool breakOnAccountChange)
    {
        if (forceNativeLogin) await WaitForLogin();
        if (loginTask is not { IsCompleted: false })
            loginTask = LoginAsync(createAccount, forceNativeLogin, breakOnAccountChange);
        return await loginTask.ForAwaiter();
    }

    public void CancelLogin() => playerLogin.Cancel();

    public virtual async Task<IRemoteServicesLogoutResult> LogoutPlatform()
    {
        await WaitForLogin();
        loginCanceller = playerLogin.Token;
        Log("Auth logout | Unlinking platform authentication...");
        IRemoteServicesLogoutResult result;
        try
        {
            // Automatic log-ins join this one. Another one could go back to the platform account.
            loginTask = LeavePlatform();
            if (await loginTask.ForAwaiter() is not RemoteServicesLoginResultSuccess)
                throw new InvalidOperationException("Auth logout | Platform logout failed: unable to login device");
            result = new RemoteServicesLogoutResultSuccess(Platform.PlatformType);
        }
        catch (Exception error)
        {
            DevLog.LogError(Tag, error.Message);
            result = new RemoteServicesLogoutResultFail(Platform.PlatformType, error.Message);
        }
        LoggedOut?.Invoke(result);
        return result;
    }

    private static void Log(string message) => DevLog.Log(Tag, message);

    private async Task<IRemoteServicesLoginResult> LeavePlatform()
    {
        var result = await LoginServerDevice(force: true);
        if (result is not RemoteServicesLoginResultSuccess) return result;
        // Revokes this profile's secret, so that it can no longer open the account.
        if (Platform is RemoteServicesAuthProviderEmail) await Platform.Unlink(loginCanceller);
        Platform.Reset();
        storage.ClearPlatformUserId(Platform.PlatformType);
        return result;
    }

    // Its result may be another account than the player has asked for.
    private async Task WaitForLogin()
    {
        playerLogin = new CancellationTokenSource();
        while (loginTask is { IsCompleted: false }) await loginTask.ForAwaiter().WaitAsync(playerLogin.Token);
    }

    private async Task<IRemoteServicesLoginResult> LoginAsync(
        bool createAccount, bool forceNativeLogin, bool breakOnAccountChange)
    {
        loginCanceller = forceNativeLogin ? playerLogin.Token : CancellationToken.None;
        if (!IsInitialized || !await IsInternetReachable(isChecked: forceNativeLogin))
            return new RemoteServicesLoginResultFail(CurrentAuthProvider?.PlatformType ?? Unsupported, "Internet unreachable");
        if (!await TryLoadSecrets(isRetried: forceNativeLogin))
            return new RemoteServicesLoginResultFail(CurrentAuthProvider!.PlatformType, "The key store is locked.");
        var result = await LoginProcess(createAccount, forceNativeLogin, breakOnAccountChange);
        LoggedIn?.Invoke(result);
        return result;
    }

    /// <summary>
    /// The startup does not wait for the first connection check, so the first log-in runs its own. So does a sign-in from the
    /// settings, because they pause the game and its periodic checks.
    /// </summary>
    private async Task<bool> IsInternetReachable(bool isChecked)
    {
        isChecked |= !hasCheckedServer;
        hasCheckedServer = true;
        return internetReachabilityService.IsInternetReachable
            || isChecked && await internetReachabilityService.CheckInternetReachability();
    }

    /// <summary>The system asks the player for a password at most once in a run, and when the player signs in.</summary>
    private async Task<bool> TryLoadSecrets(bool isRetried)
    {
        if (isKeyStoreLocked && !isRetried) return false;
        IsAskingPlayer = true;
        try
        {
            await storage.LoadSecrets();
            isKeyStoreLocked = false;
        }
        catch (Exception error)
        {
            if (!isKeyStoreLocked) Host.Current.Preferences.ReportError(LockedKeyStoreMessage);
            isKeyStoreLocked = true;
            DevLog.LogException(error);
        }
        finally { IsAskingPlayer = false; }
        return !isKeyStoreLocked;
    }

    private async Task<IRemoteServicesLoginResult> LoginProcess(
        bool createAccount, bool forceNativeLogin, bool breakOnAccountChange)
    {
        if (!AuthParams!.AllowPlatformAuth || !Platform.IsSupported)
        {
            Log("Auth login | Platform login is unavailable, login by device.");
            return await LoginServerDevice(createAccount);
        }
        if (Platform is RemoteServicesAuthProviderEmail email && (email.Credentials != null || IsLoggedInPlatformBefore()))
            return await LoginServerEmail(email);
        if (forceNativeLogin || IsLoggedInPlatformBefore())
        {
            // The old session would also open an account from which the platform account was removed.
            try
            {
                if (!forceNativeLogin && await TryToContinueSession()) return AcceptRefreshedSession();
            }
            // Without an answer of the server, the player is not asked to sign in again.
            catch (Exception error)
            {
                return new RemoteServicesLoginResultFail(CurrentAuthProvider!.PlatformType, error.Message);
            }
            if (await LoginNative())
                return AcceptUser(createAccount, breakOnAccountChange) ? await LoginServerNative(createAccount)
                    : new RemoteServicesLoginResultFail(Platform.PlatformType, "User account has been changed.");
            Log("Auth login | FAIL | Performed native login failed.");
        }
        return forceNativeLogin
            ? new RemoteServicesLoginResultFail(Platform.PlatformType, "No login") : await LoginServerDevice(createAccount);
    }

    private async Task<bool> TryToContinueSession()
    {
        if (!await Platform.CheckNativeCredentialsState()) return false;
        Log($"Auth login | Credentials are valid. User ID is {Platform.UserId}.");
        return await Platform.TryToRefreshSession();
    }

    private RemoteServicesLoginResultSuccess AcceptRefreshedSession()
    {
        Log("Auth login | Session refreshed successfully.");
        CurrentAuthProvider = Platform;
        // The previous run may have used another account because the platform was not available.
        storage.SetUserId(Platform.UserId);
        storage.SetAccountId(Platform.Session!.UserId);
        return new RemoteServicesLoginResultSuccess(Platform.PlatformType, Platform.Session.Created);
    }

    private async Task<bool> LoginNative()
    {
        var isSignedIn = await Platform.LoginNativeAuto();
        Log($"Auth platform | NATIVE | Performed login AUTO with result: {isSignedIn}");
        if (isSignedIn) return true;
        IsAskingPlayer = true;
        isSignedIn = await Platform.LoginNativeManual();
        IsAskingPlayer = false;
        Log($"Auth platform | NATIVE | Performed login MANUAL with result: {isSignedIn}");
        return isSignedIn;
    }

    private bool IsLoggedInPlatformBefore()
    {
        var isKnown = storage.HasPlatformUserId(Platform.PlatformType);
        Log(isKnown ? $"Platform is already authenticated: {storage.GetPlatformUserId(Platform.PlatformType)}"
            : "Platform has NOT been authenticated.");
        return isKnown;
    }

    /// <summary>Whether the log-in goes on with the platform's player, who can have changed since the last time.</summary>
    private bool AcceptUser(bool createAccount, bool breakOnAccountChange)
    {
        if (!IsUserChanged()) return true;
        Log("Auth login | Try to save old data with persistent tokens");
        if (breakOnAccountChange) AccountChanged?.Invoke();
        else if (!createAccount)
            Log("Auth login | WARNING | Account has been changed. This behavior should be only on start app.");
        return !breakOnAccountChange;
    }

    // Compares the platform's ids, because the last log-in can have used the device while the platform was not available.
    private bool IsUserChanged()
    {
        var known = storage.GetPlatformUserId(Platform.PlatformType);
        var isChanged = !string.IsNullOrWhiteSpace(known) && known != Platform.UserId;
        Log(isChanged ? $"User switched.Saved user_id: {known}, new user_id: {Platform.UserId}" : "Account is the same.");
        return isChanged;
    }
}
