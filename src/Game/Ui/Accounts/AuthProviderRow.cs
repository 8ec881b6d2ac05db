/*
 * Drives one row of test buttons for a single log-in provider. Show must run before a button is
 * clicked, because it supplies the provider and the server client that the handlers use. A click
 * goes through Bind, which disables the row and marks it busy, and then through Run, which awaits
 * the work and shows the text and look that it returns.
 */
using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Accounts;

/// <summary>
/// Logs in, checks for an account or deletes it, and shows the outcome. For developers, so the texts are not localized.
/// </summary>
public sealed class AuthProviderRow : Component
{
    /// <summary>Signs in at the platform only. Null for a log-in without a platform.</summary>
    public Button? loginAutoButton;

    public Button loginButton = null!, checkButton = null!, deleteButton = null!;
    public Label stateText = null!;
    public StatefulComponent stateView = null!;

    private RemoteServicesAuthProviderAbstract provider = null!;
    private GameServerClient client = null!;

    public event Action? AccountDeleted;

    public bool IsBusy { get; private set; }

    public void Show(RemoteServicesAuthProviderAbstract authProvider, GameServerClient gameServerClient)
    {
        (provider, client) = (authProvider, gameServerClient);
        ResetState();
    }

    /// <summary>Forgets the session.</summary>
    public void ResetState()
    {
        provider.Reset();
        // An unsupported provider leaves the buttons disabled, so none of the actions can start.
        SetState(provider.IsSupported ? provider.UserId : "Not supported", StateRole.Idle, provider.IsSupported);
    }

    protected override void OnEnabled()
    {
        if (loginAutoButton != null)
            Bind(loginAutoButton, "Logging in...", async () => GetLoginResult(await provider.LoginNativeAuto()));
        // An empty user ID is answered with "No account" at once. The server is not asked, so no
        // account is created for it.
        Bind(loginButton, "Logging in...", async () => provider.UserId.Length == 0
            ? ("No account", StateRole.Idle) : GetLoginResult(await LogIn(createAccount: true)));
        // Passes createAccount as false, so that looking for an account does not request a new
        // one.
        Bind(checkButton, "Checking...", async () => await LogIn(createAccount: false)
            ? ("Has account", StateRole.ResultWin) : ("No account", StateRole.Idle));
        Bind(deleteButton, "Deleting...", async () => await Delete()
            ? ("Deleted", StateRole.ResultWin) : ("No account", StateRole.Idle));
    }

    private void Bind(Button button, string busyText, Func<Task<(string, StateRole)>> work) => button.OnClick.Subscribe(_ =>
    {
        // The row is disabled before the work starts, so a second click cannot start another
        // action alongside it.
        SetState(busyText, StateRole.Idle, isInteractable: false);
        IsBusy = true;
        Run(work).Forget();
    }).UntilDisabled(this);

    private async Task Run(Func<Task<(string, StateRole)>> work)
    {
        // The error outcome is set beforehand and stays in place if the work throws, because the
        // tuple is then not assigned.
        var (text, look) = ("Error", StateRole.ResultLose);
        try { (text, look) = await work(); }
        catch (Exception error) when (error is CrvException or InvalidOperationException) { DevLog.LogException(error); }
        SetState(text, look, isInteractable: true);
        IsBusy = false;
    }

    private static (string, StateRole) GetLoginResult(bool isSuccess) =>
        isSuccess ? ("Logged in", StateRole.ResultWin) : ("Failed", StateRole.ResultLose);

    private Task<bool> LogIn(bool createAccount) => provider.LoginServer(createAccount, DestroyToken);

    private async Task<bool> Delete()
    {
        // An existing session is reused. Otherwise a log-in has to succeed first, and if it finds
        // no account, the result is false and the row shows "No account".
        if (provider.Session == null && !await LogIn(createAccount: false)) return false;
        await client.DeleteAccountAsync(provider.Session!, DestroyToken);
        // Raised only after the server call has returned without an exception, so subscribers can
        // rely on the deletion.
        AccountDeleted?.Invoke();
        return true;
    }

    /// <summary>
    /// Sets the text, the look and the buttons together. The null check in the loop is for
    /// loginAutoButton, which is missing for a log-in without a platform.
    /// </summary>
    private void SetState(string text, StateRole look, bool isInteractable)
    {
        stateText.Text = text;
        stateView.SetState(look);
        foreach (var button in new[] { loginAutoButton, loginButton, checkButton, deleteButton })
            button?.IsInteractable = isInteractable;
    }
}
