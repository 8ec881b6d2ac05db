using Skirmish.Framework.Logging;
using static Skirmish.Backend.Accounts.Login.RemoteServicesPlatformType;

namespace Skirmish.Backend.Accounts.Login;

public abstract partial class RemoteServices
{
    private const string LockedKeyStoreMessage =
        "Your progress is saved on this computer only, because the key store with your log-in is locked. "
        + "Unlock it and restart the game.";

    private bool isKeyStoreLocked;

    private RemoteServicesAuthProviderAbstract Platform => AuthProviderPlatform!;
    private RemoteServicesAuthProviderAbstract Device => AuthProviderDevice!;

    private bool IsNewPlayer => !IsLoggedIn && !provider.HasUserProgress() && !storage.HasUserId && !storage.HasAccountId
        && !storage.HasPlatformUserId(Platform.PlatformType);

    public async Task<IRemoteServicesLoginResult> LoginAuto()
    {
        if (IsInitialized && authParams!.AutoLoginOnStart && IsNewPlayer)
        {
            Log("Auth auto login | START | Auto login...");
            var isSignedIn = await Platform.LoginNativeAuto();
            if (isSignedIn) storage.SetPlatformUserId(Platform.PlatformType, Platform.UserId);
            Log(isSignedIn ? "Auth auto login | SUCCESS | Auto login succeeded."
                : "Auth auto login | FAIL | Auto login failed. User must login manually.");
        }
        return await Login(createAccount: false, forceNativeLogin: false, breakOnAccountChange: false);
    }

    public async Task<IRemoteServicesLoginResult> Login(bool createAccount, bool forceNativeLogin, bool breakOnAccountChange)
    {
        if (forceNativeLogin) await WaitForLogin();
        if (login is not { IsCompleted: false }) login = LoginAsync(createAccount, forceNativeLogin, breakOnAccountChange);
        return await login.ForAwaiter();
    }

    public async Task<IRemoteServicesLogoutResult> LogoutPlatform()
    {
        await WaitForLogin();
        Log("Auth logout | Unlinking platform authentication...");
        IRemoteServicesLogoutResult result;
        // Automatic log-ins join this one. Another one could go back to the platform account.
        login = LoginServerDevice(createAccount: true);
        if (await login.ForAwaiter() is RemoteServicesLoginResultFail)
        {
            const string error = "Auth logout | Platform logout failed: unable to login device";
            DevLog.LogError(Tag, error);
            result = new RemoteServicesLogoutResultFail(Platform.PlatformType, error);
        }
        else
        {
            Platform.Reset();
            storage.ClearPlatformUserId(Platform.PlatformType);
            result = new RemoteServicesLogoutResultSuccess(Platform.PlatformType);
        }
        LoggedOut?.Invoke(result);
        return result;
    }

    // Its result may be another account than the player has asked for.
    private async Task WaitForLogin()
    {
        while (login is { IsCompleted: false }) await login.ForAwaiter();
    }

    private async Task<IRemoteServicesLoginResult> LoginAsync(
        bool createAccount, bool forceNativeLogin, bool breakOnAccountChange)
    {
        if (!IsInitialized || !await IsInternetReachable(isChecked: forceNativeLogin))
            return new RemoteServicesLoginResultFail(CurrentAuthProvider?.PlatformType ?? Unsupported, "Internet unreachable");
        if (!await TryLoadSecrets(isRetried: forceNativeLogin))
            return new RemoteServicesLoginResultFail(CurrentAuthProvider!.PlatformType, "The key store is locked.");
        var result = await LoginProcess(createAccount, forceNativeLogin, breakOnAccountChange);
        LoggedIn?.Invoke(result);
        return result;
    }

    // The player signs in from the settings, which pause the game and with it the regular checks.
    private async Task<bool> IsInternetReachable(bool isChecked) =>
        reachability.IsInternetReachable || isChecked && await reachability.CheckInternetReachability();

    /// <summary>The system asks the player for a password at most once in a run, and when the player signs in.</summary>
    private async Task<bool> TryLoadSecrets(bool isRetried)
    {
        if (isKeyStoreLocked && !isRetried) return false;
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
        return !isKeyStoreLocked;
    }

    private async Task<IRemoteServicesLoginResult> LoginProcess(
        bool createAccount, bool forceNativeLogin, bool breakOnAccountChange)
    {
        if (!authParams!.AllowPlatformAuth || !Platform.IsSupported)
        {
            Log("Auth login | Platform login is unavailable, login by device.");
            return await LoginServerDevice(createAccount);
        }
        if (forceNativeLogin || IsLoggedInPlatformBefore())
        {
            if (!forceNativeLogin && Platform.CheckNativeCredentialsState())
            {
                Log($"Auth login | Credentials are valid. User ID is {Platform.UserId}.");
                var error = await Guarded(Platform, Platform.TryToRefreshSession);
                // Without an answer of the server, the player is not asked to sign in again.
                if (error.Length > 0) return Fail(Platform, error);
                if (Platform.IsLoggedIn) return ContinuePlatformSession();
            }
            if (await LoginNative())
                return AcceptUser(createAccount, breakOnAccountChange) ? await LoginServerNative(createAccount)
                    : new RemoteServicesLoginResultFail(Platform.PlatformType, "User account has been changed.");
            Log("Auth login | FAIL | Performed native login failed.");
        }
        return forceNativeLogin
            ? new RemoteServicesLoginResultFail(Platform.PlatformType, "No login") : await LoginServerDevice(createAccount);
    }

    private async Task<bool> LoginNative()
    {
        var isSignedIn = await Platform.LoginNativeAuto();
        Log($"Auth platform | NATIVE | Performed login AUTO with result: {isSignedIn}");
        if (isSignedIn) return true;
        isSignedIn = await Platform.LoginNativeManual();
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

    private bool IsUserChanged()
    {
        var known = storage.GetPlatformUserId(Platform.PlatformType);
        var isChanged = known.Length > 0 && known != Platform.UserId;
        Log(isChanged ? $"User switched.Saved user_id: {known}, new user_id: {Platform.UserId}" : "Account is the same.");
        return isChanged;
    }

    private RemoteServicesLoginResultSuccess ContinuePlatformSession()
    {
        Log("Auth login | Session refreshed successfully.");
        CurrentAuthProvider = Platform;
        // The previous run may have used another account because the platform was not available.
        (storage.UserId, storage.AccountId) = (Platform.UserId, Platform.Session!.UserId);
        return Success(Platform);
    }
}
