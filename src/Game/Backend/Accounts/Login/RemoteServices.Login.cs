using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using static Skirmish.Backend.Accounts.Login.RemoteServicesPlatformType;

namespace Skirmish.Backend.Accounts.Login;

public sealed partial class RemoteServices
{
    private const string LockedKeyStoreMessage =
        "Your progress is saved on this computer only, because the key store with your log-in is locked. "
        + "Unlock it and restart the game.";

    private bool isKeyStoreLocked;

    private RemoteServicesAuthProviderAbstract Platform => AuthProviderPlatform!;
    private RemoteServicesAuthProviderAbstract Device => AuthProviderDevice!;

    public async Task<IRemoteServicesLoginResult> LoginAuto()
    {
        var isNewPlayer = !IsLoggedIn && !provider.HasUserProgress() && storage.UserId.Length == 0
            && storage.AccountId.Length == 0;
        if (authParams is { AutoLoginOnStart: true } && isNewPlayer && await Platform.LoginNative())
            storage.SetPlatformUserId(Platform.PlatformType, Platform.UserId);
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
        IRemoteServicesLogoutResult result;
        if (await LoginDevice(createAccount: true) is RemoteServicesLoginResultFail failure)
            result = new RemoteServicesLogoutResultFail(Platform.PlatformType, failure.Error);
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
        if (!IsInitialized || !reachability.IsInternetReachable)
            return new RemoteServicesLoginResultFail(CurrentAuthProvider?.PlatformType ?? Unsupported, "Internet unreachable");
        if (!await TryLoadSecrets(isRetried: forceNativeLogin))
            return new RemoteServicesLoginResultFail(CurrentAuthProvider!.PlatformType, "The key store is locked.");
        var result = await LoginProcess(createAccount, forceNativeLogin, breakOnAccountChange);
        LoggedIn?.Invoke(result);
        return result;
    }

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
        if (!authParams!.AllowPlatformAuth || !Platform.IsSupported) return await LoginDevice(createAccount);
        if (forceNativeLogin || storage.GetPlatformUserId(Platform.PlatformType).Length > 0)
        {
            if (!forceNativeLogin && Platform.CheckNativeCredentialsState()
                && await TryToRefreshPlatform()) return Success(Platform);
            if (await Platform.LoginNative())
            {
                if (!breakOnAccountChange || !IsUserChanged()) return await LoginPlatform(createAccount);
                AccountChanged?.Invoke();
                return new RemoteServicesLoginResultFail(Platform.PlatformType, "User account has been changed.");
            }
        }
        return forceNativeLogin
            ? new RemoteServicesLoginResultFail(Platform.PlatformType, "No login") : await LoginDevice(createAccount);
    }

    private bool IsUserChanged() =>
        storage.GetPlatformUserId(Platform.PlatformType) is { Length: > 0 } known && known != Platform.UserId;

    private async Task<bool> TryToRefreshPlatform()
    {
        if (await Guarded(Platform, Platform.TryToRefreshSession) != "" || !Platform.IsLoggedIn) return false;
        CurrentAuthProvider = Platform;
        // The previous run may have used another account because the platform was not available.
        (storage.UserId, storage.AccountId) = (Platform.UserId, Platform.Session!.UserId);
        return true;
    }

    /// <summary>
    /// Logs in to the account of the platform's player. If there is none, the player's account on this computer gets the platform
    /// account.
    /// </summary>
    private async Task<IRemoteServicesLoginResult> LoginPlatform(bool createAccount)
    {
        if (Device is { IsIdentified: false, IsLoggedIn: false }) await LoginServer(Device, createAccount: false);
        var error = await LoginServer(Platform, createAccount: false);
        if (error == "" && Platform is { IsIdentified: true, IsLoggedIn: false })
        {
            if (Device is { IsLoggedIn: true, Session: { } session })
                error = await Guarded(Platform, () => Platform.Link(session, lifetime.Token));
            if (createAccount && !Platform.IsLoggedIn) error = await LoginServer(Platform, createAccount: true);
        }
        if (!Platform.IsLoggedIn) return Fail(Platform, error);

        Device.Reset();
        storage.SetPlatformUserId(Platform.PlatformType, Platform.UserId);
        await Accept(Platform);
        return Success(Platform);
    }

    private async Task<IRemoteServicesLoginResult> LoginDevice(bool createAccount)
    {
        var error = await LoginServer(Device, createAccount);
        if (!Device.IsLoggedIn) return Fail(Device, error);
        await Accept(Device);
        return Success(Device);
    }

    private async Task Accept(RemoteServicesAuthProviderAbstract auth)
    {
        var session = auth.Session!;
        CurrentAuthProvider = auth;
        (storage.UserId, storage.AccountId) = (auth.UserId, session.UserId);
        storage.SetTokens(auth.PlatformType, session.AuthToken, session.RefreshToken);
        await UpdateAccount(session);
    }

    private Task<string> LoginServer(RemoteServicesAuthProviderAbstract auth, bool createAccount)
    {
        DevLog.Log(Tag, $"Trying to login with provider {auth.GetType().Name} and create account: {createAccount}");
        return Guarded(auth, () => auth.LoginServer(createAccount, lifetime.Token));
    }

    /// <summary>Returns the message of an exception, or an empty text.</summary>
    private static async Task<string> Guarded(RemoteServicesAuthProviderAbstract auth, Func<Task<bool>> step)
    {
        try
        {
            await step();
            DevLog.Log(Tag, $"{auth.GetType().Name} finished, isLoggedIn is {auth.IsLoggedIn}");
            return "";
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            DevLog.LogError(Tag, $"Authentication failed: {error.Message}");
            return error.Message;
        }
    }

    private static RemoteServicesLoginResultSuccess Success(RemoteServicesAuthProviderAbstract auth) =>
        new(auth.PlatformType, auth.Session is { Created: true });

    private static RemoteServicesLoginResultFail Fail(RemoteServicesAuthProviderAbstract auth, string error) =>
        new(auth.PlatformType, error.Length > 0 ? error : "The server refused the log-in.");
}
