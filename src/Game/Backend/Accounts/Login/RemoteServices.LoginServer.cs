using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

public abstract partial class RemoteServices
{
    /// <summary>
    /// Logs in to the account of the platform's player. If there is none, the player's account on this computer gets the platform
    /// account.
    /// </summary>
    private async Task<IRemoteServicesLoginResult> LoginServerNative(bool createAccount)
    {
        var deviceError = "";
        if (Device is { IsIdentified: false, IsLoggedIn: false })
        {
            Log("Auth platform | SERVER | Case 0: User hasn't tried to login with device...");
            deviceError = await LoginServer(Device, createAccount: false);
        }
        Log("Auth platform | SERVER | Case 1: General platform authentication...");
        var error = await LoginServer(Platform, createAccount: false);
        if (error.Length == 0 && Platform is { IsIdentified: true, IsLoggedIn: false })
        {
            if (Device is { IsLoggedIn: true, Session: { } session }) error = await LinkPlatform(session);
            // If it is unknown whether this computer has an account, a new one could separate the player from its progress.
            if (error.Length == 0 && createAccount && Device.IsIdentified && !Platform.IsLoggedIn)
            {
                Log("Auth platform | SERVER | Case 3: User has NO device account and NO platform account. "
                    + $"IsLoggedIn by device_id: {Device.IsLoggedIn}, IsLoggedIn by platform_id: {Platform.IsLoggedIn}. "
                    + "Try force authenticate...");
                error = await LoginServer(Platform, createAccount: true);
            }
        }
        if (!Platform.IsLoggedIn) return Fail(Platform, error.Length > 0 ? error : deviceError);

        Device.Reset();
        storage.SetPlatformUserId(Platform.PlatformType, Platform.UserId);
        await Accept(Platform);
        return Success(Platform);
    }

    private async Task<string> LinkPlatform(NakamaSession session)
    {
        Log("Auth platform | SERVER | Case 2: User HAS device account and has NO platform account. "
            + "Linking platform account to device account...");
        var error = await Guarded(Platform, () => Platform.Link(session, lifetime.Token));
        if (error.Length == 0) Log(Platform.IsLoggedIn ? "Auth platform | SERVER | Linking succeeded."
            : "Auth platform | SERVER | Cannot link platform account to device account. Account has other platform linked.");
        return error;
    }

    private async Task<IRemoteServicesLoginResult> LoginServerDevice(bool createAccount)
    {
        Log("Auth device | SERVER | Starting...");
        var error = await LoginServer(Device, createAccount);
        Log($"Auth device | SERVER | Authentication finished with result: {Device.IsLoggedIn}");
        if (!Device.IsLoggedIn) return Fail(Device, error);
        await Accept(Device);
        return Success(Device);
    }

    private async Task Accept(RemoteServicesAuthProviderAbstract auth)
    {
        CurrentAuthProvider = auth;
        (storage.UserId, storage.AccountId) = (auth.UserId, auth.Session!.UserId);
        auth.StoreTokens();
        await UpdateAccount(auth.Session);
    }

    private Task<string> LoginServer(RemoteServicesAuthProviderAbstract auth, bool createAccount)
    {
        Log($"Trying to login with provider {auth.GetType().Name} and create account: {createAccount}");
        return Guarded(auth, async () =>
        {
            var isLoggedIn = await auth.LoginServer(createAccount, lifetime.Token);
            auth.StoreTokens();
            return isLoggedIn;
        });
    }

    /// <summary>Returns the message of an exception, or an empty text.</summary>
    private static async Task<string> Guarded(RemoteServicesAuthProviderAbstract auth, Func<Task<bool>> step)
    {
        try
        {
            await step();
            Log($"{auth.GetType().Name} finished, isLoggedIn is {auth.IsLoggedIn}");
            return "";
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            DevLog.LogError(Tag, $"Nakama Authentication failed: {error.Message}");
            return $"Nakama Authentication failed: {error.Message}";
        }
    }

    private static RemoteServicesLoginResultSuccess Success(RemoteServicesAuthProviderAbstract auth) =>
        new(auth.PlatformType, auth.Session is { Created: true });

    private static RemoteServicesLoginResultFail Fail(RemoteServicesAuthProviderAbstract auth, string error) =>
        new(auth.PlatformType, error.Length > 0 ? error : "The server refused the log-in.");

    private static void Log(string message) => DevLog.Log(Tag, message);
}
