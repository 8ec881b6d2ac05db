using Skirmish.Backend.Nakama;
using Skirmish.Framework.Logging;
using static Skirmish.Backend.Accounts.Login.EmailLoginResult;

namespace Skirmish.Backend.Accounts.Login;

public partial class RemoteServices
{
    private EmailLoginResult emailResult;

    public async Task<EmailLoginResult> LoginEmail(EmailCredentials credentials)
    {
        var email = (RemoteServicesAuthProviderEmail)Platform;
        await WaitForLogin();
        (email.Credentials, emailResult) = (credentials, NoConnection);
        try
        {
            loginTask = LoginAsync(createAccount: true, forceNativeLogin: true, breakOnAccountChange: false);
            return await loginTask.ForAwaiter() is RemoteServicesLoginResultSuccess ? Success : emailResult;
        }
        finally { email.Credentials = null; }
    }

    /// <summary>
    /// Logs in to the account of the player's address. If that fails, the player stays logged out: the account of this computer has
    /// other progress.
    /// </summary>
    private async Task<IRemoteServicesLoginResult> LoginServerEmail(RemoteServicesAuthProviderEmail email)
    {
        LoginStart();
        try
        {
            var canceller = loginTokenSource!.Token;
            if (IsLoggedInPlatformBefore()) CurrentAuthProvider = email;
            var error = await LoginServer(force: false, email, canceller);
            var isOwnAccount = false;
            if (!email.IsLoggedIn && email.Credentials is { } credentials)
            {
                emailResult = await FindReason(email, canceller);
                isOwnAccount = (emailResult, credentials.Registration) == (CanLink, EmailRegistration.Link);
                if (isOwnAccount || (emailResult, credentials.Registration) == (CanCreate, EmailRegistration.NewAccount))
                    error = await Register(email, isOwnAccount, canceller);
            }
            if (!email.IsLoggedIn) return new RemoteServicesLoginResultFail(email.PlatformType, error);
            await AcceptPlatform(isOwnAccount);
            return new RemoteServicesLoginResultSuccess(email.PlatformType, email.Session is { Created: true });
        }
        catch (Exception exception)
        {
            // Another computer has linked the address in the meantime.
            if (exception is NakamaApiException { StatusCode: 409 }) emailResult = WrongPassword;
            DevLog.LogError(Tag, $"Auth e-mail | SERVER | FAILED | {exception.Message}");
            return new RemoteServicesLoginResultFail(email.PlatformType, exception.Message);
        }
        finally
        {
            if (CurrentAuthProvider != Device) Device.Reset();
            LoginFinish();
        }
    }

    private async Task<EmailLoginResult> FindReason(RemoteServicesAuthProviderEmail email, CancellationToken canceller)
    {
        if (email.RefusalStatus == 403) return Blocked;
        if (email is { IsIdentified: false, RefusalStatus: not (400 or 401) }) return NoConnection;
        if (email.RefusalStatus == 400) return InvalidAddress;
        // A wrong server key has the same status as a wrong password.
        if (!await Device.LoginServer(createAccount: false, SessionMargin, canceller) && !Device.IsIdentified) return NoConnection;
        if (!email.IsIdentified) return WrongPassword;
        if (!Device.IsLoggedIn) return CanLink;
        var account = await Client!.GetAccountAsync(Device.Session!, canceller: canceller);
        if (account == null) return NoConnection;
        // The server would replace the address and password of the other player.
        return account is { Email: null or "", User: null or { GoogleId: null or "" } } ? CanLink : CanCreate;
    }

    /// <summary>Returns the message of an exception, or an empty text.</summary>
    private async Task<string> Register(
        RemoteServicesAuthProviderEmail email, bool isOwnAccount, CancellationToken canceller)
    {
        emailResult = NoConnection;
        if (isOwnAccount && Device.IsLoggedIn)
        {
            await email.Link(Device.Session!, canceller);
            StoreTokens(email);
            return "";
        }
        var error = await LoginServer(force: true, email, canceller);
        // Another computer has created the account in the meantime.
        if (email.RefusalStatus == 401) emailResult = WrongPassword;
        return error;
    }
}
