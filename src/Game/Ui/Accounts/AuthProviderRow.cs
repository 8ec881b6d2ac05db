using Skirmish.Backend.Accounts.Login;
using Skirmish.Backend.Services;

namespace Skirmish.Ui.Accounts;

/// <summary>
/// Logs in, checks for an account or deletes it, and shows the outcome. For developers, so the texts are not localized.
/// </summary>
public sealed class AuthProviderRow : Component
{
    public Button loginButton = null!, checkButton = null!, deleteButton = null!;
    public Label stateText = null!;

    private RemoteServicesAuthProviderAbstract provider = null!;
    private GameServerClient client = null!;

    public void Show(RemoteServicesAuthProviderAbstract authProvider, GameServerClient gameServerClient)
    {
        (provider, client) = (authProvider, gameServerClient);
        Finish(provider.IsSupported ? provider.UserId : "Not supported");
    }

    public void ResetProvider() => provider.Reset();

    protected override void OnEnabled()
    {
        Bind(loginButton, "Logging in...", async () => await LogIn(createAccount: true) ? "Logged in" : "Failed");
        Bind(checkButton, "Checking...", async () => await LogIn(createAccount: false) ? "Has account" : "No account");
        Bind(deleteButton, "Deleting...", async () => await Delete() ? "Deleted" : "No account");
    }

    private void Bind(Button button, string busyText, Func<Task<string>> work) => button.OnClick.Subscribe(_ =>
    {
        SetState(busyText, isInteractable: false);
        Run(work).Forget();
    }).UntilDisabled(this);

    private async Task Run(Func<Task<string>> work)
    {
        try { Finish(await work()); }
        catch (Exception error) when (error is CrvException or InvalidOperationException) { Finish("Error"); }
    }

    private async Task<bool> LogIn(bool createAccount) =>
        await provider.LoginNativeAuto() && await provider.LoginServer(createAccount, DestroyToken);

    private async Task<bool> Delete()
    {
        if (provider.Session == null && !await LogIn(createAccount: false)) return false;
        await client.DeleteAccountAsync(provider.Session!, DestroyToken);
        provider.Reset();
        return true;
    }

    private void Finish(string text) => SetState(text, provider.IsSupported);

    private void SetState(string text, bool isInteractable)
    {
        stateText.Text = text;
        foreach (var button in new[] { loginButton, checkButton, deleteButton }) button.IsInteractable = isInteractable;
    }
}
