/*
 * Runs the e-mail form for log-in and registration, and closes with true after a log-in or false
 * when the player leaves. Submit checks the input, sends the credentials under an overlay and
 * turns the answer into the next step. The registration field is the mode of the form and goes out
 * with the credentials, so it has to change together with the form that is shown.
 */
using System.Text;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public sealed class EmailLoginScreenController(IRemoteServicesManager manager)
    : AsyncResultScreenControllerAbstract<EmailLoginScreen, bool>, IEmailLoginScreen
{
    /// <summary>
    /// The limits are inclusive: a trimmed address of 10 or 255 characters passes, one of 9 or 256
    /// does not.
    /// </summary>
    private const int MinAddressLength = 10, MaxAddressLength = 255, MinPasswordLength = 8;

    // The server refuses longer passwords.
    private const int MaxPasswordBytes = 72;

    private string address = "";
    private EmailRegistration registration;

    private bool IsRegistering => registration != EmailRegistration.None;

    /// <summary>
    /// Only stored here. OnShow puts it into the form, so a later call does not change what the
    /// player sees.
    /// </summary>
    public void SetData(string knownAddress) => address = knownAddress;

    public override void OnShow()
    {
        base.OnShow();
        // Without this, a form that was left while registering would send the old offer with its
        // next first submit.
        registration = EmailRegistration.None;
        Screen.AskForPassword(address);
    }

    public override void OnFocus()
    {
        Screen.Closed += CloseHandler;
        Screen.Back += BackToLogin;
        Screen.Submitted += SubmitHandler;
    }

    public override void OnBlur()
    {
        // The overlay takes the focus while the server is busy, so dropping the handlers also
        // prevents a second submit.
        Screen.Closed -= CloseHandler;
        Screen.Back -= BackToLogin;
        Screen.Submitted -= SubmitHandler;
    }

    public override bool BackHandler()
    {
        // If the base refuses, nothing happens. Otherwise back goes one step, from the
        // registration to the log-in or from the log-in out of the screen. The step is taken here,
        // hence false in either case.
        if (!base.BackHandler()) return false;
        if (IsRegistering) BackToLogin();
        else CloseHandler();
        return false;
    }

    private void CloseHandler() => Close(false).Forget();
    private void SubmitHandler() => Submit().Forget();

    private void BackToLogin()
    {
        registration = EmailRegistration.None;
        Screen.ShowLogin();
    }

    private async Task Submit()
    {
        if (ShowMistake()) return;
        // The address is trimmed as in the check, but the password is sent as typed, spaces
        // included.
        var credentials = new EmailCredentials(Screen.addressField.Value.Trim(), Screen.passwordField.Value, registration);
        switch (await Navigation.RunUnderOverlay(() => manager.LoginEmail(credentials)))
        {
            case EmailLoginResult.Success: await Close(true); break;
            // The form stays open, and the next submit repeats the call with the offer set.
            case EmailLoginResult.CanLink: AskToCreate(EmailRegistration.Link); break;
            case EmailLoginResult.CanCreate: AskToCreate(EmailRegistration.NewAccount); break;
            case EmailLoginResult.WrongPassword:
                // For a registration this answer means that the address already has an account,
                // not that the player mistyped.
                ShowRefusal(IsRegistering ? "email_error_taken" : "email_error_password", Screen.passwordField);
                break;
            case EmailLoginResult.InvalidAddress: ShowRefusal("email_error_address", Screen.addressField); break;
            case EmailLoginResult.Blocked: Screen.ShowError("email_error_blocked"); break;
            case EmailLoginResult.LockedKeyStore: Screen.ShowError("email_error_key_store"); break;
            default: Screen.ShowError("email_error_connection"); break;
        }
    }

    /// <summary>Validates the form. Returns whether it shows an error.</summary>
    private bool ShowMistake()
    {
        // The first mistake found is the one shown. The password has a minimum in characters but a
        // maximum in UTF-8 bytes: 40 times "é" is long enough, yet takes 80 bytes and is refused.
        if (Screen.addressField.Value.Trim().Length is < MinAddressLength or > MaxAddressLength)
            Screen.ShowError("email_error_address", Screen.addressField);
        else if (Screen.passwordField.Value.Length < MinPasswordLength)
            Screen.ShowError("email_error_short_password", Screen.passwordField);
        else if (Encoding.UTF8.GetByteCount(Screen.passwordField.Value) > MaxPasswordBytes)
            Screen.ShowError("email_error_long_password", Screen.passwordField);
        else if (IsRegistering && Screen.repeatField.Value != Screen.passwordField.Value)
            Screen.ShowError("email_error_repeat", Screen.repeatField);
        else return false;
        return true;
    }

    /// <summary>Returns to the form with the address and the password, which a registration hides.</summary>
    private void ShowRefusal(string message, TextField field)
    {
        // Has to come first, because ShowLogin writes its own message and would replace the error.
        if (IsRegistering) BackToLogin();
        Screen.ShowError(message, field);
    }

    private void AskToCreate(EmailRegistration offer)
    {
        registration = offer;
        Screen.ShowRegistration(isNewGame: offer == EmailRegistration.NewAccount);
    }
}
