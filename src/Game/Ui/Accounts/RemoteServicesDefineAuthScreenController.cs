/*
 * Lets a person try the ways to log in by hand. OnShow binds the buttons, and Login, Check and
 * Delete supply the work for either provider. Run disables the button's group and the continue
 * button before the work, enables them after it and puts the outcome on the clicked button.
 * Continue closes the screen and first resets both providers if an action was started, which
 * isProvidersUsed records.
 */
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Logging;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using static Skirmish.Ui.Accounts.AuthProviderState;

namespace Skirmish.Ui.Accounts;

/// <summary>Logs in, checks for an account or deletes it, with each way of logging in.</summary>
public sealed class RemoteServicesDefineAuthScreenController(IRemoteServices remoteServices)
    : AsyncResultScreenControllerAbstract<RemoteServicesDefineAuthScreen, Unit>, IRemoteServicesDefineAuthScreen
{
    private readonly CompositeDisposable clicks = [];
    /// <summary>
    /// Set as soon as an action starts, so one that fails or is not supported counts too. Only a
    /// new showing clears it.
    /// </summary>
    private bool isProvidersUsed;

    public Task AwaitResult => Result;

    /// <summary>
    /// Both providers have to exist by the time a button that uses them is clicked.
    /// </summary>
    private IRemoteServicesAuthProvider Device => remoteServices.AuthProviderDevice!;
    private IRemoteServicesAuthProvider Platform => remoteServices.AuthProviderPlatform!;

    public override void OnShow()
    {
        base.OnShow();
        ResetState(Screen.NativeButtons);
        ResetState(Screen.DeviceButtons);
        ResetState(Screen.PlatformButtons);
        Screen.buttonContinue.IsInteractable = true;
        isProvidersUsed = false;
        Bind(Screen.buttonLoginAuto, ButtonLoginAutoHandler);
        Bind(Screen.buttonLoginDevice, ButtonLoginDeviceHandler);
        Bind(Screen.buttonLoginPlatform, ButtonLoginPlatformHandler);
        Bind(Screen.buttonCheckDevice, ButtonCheckDeviceHandler);
        Bind(Screen.buttonCheckPlatform, ButtonCheckPlatformHandler);
        Bind(Screen.buttonDeleteDevice, ButtonDeleteDeviceHandler);
        Bind(Screen.buttonDeletePlatform, ButtonDeletePlatformHandler);
        Screen.buttonContinue.OnClick.Subscribe(_ => ButtonContinueHandler()).AddTo(clicks);
    }

    /// <summary>
    /// Clear leaves the collection usable. After Dispose, it would at once dispose the
    /// subscriptions that the next OnShow adds.
    /// </summary>
    public override void OnHide() => clicks.Clear();

    public override bool BackHandler() => false;

    private static void ResetState(AuthProviderButton[] group, bool isInteractable = true)
    {
        foreach (var button in group) button.ResetState(isInteractable);
    }

    private static (string, AuthProviderState) GetLoginResult(bool isLoggedIn) =>
        isLoggedIn ? ("Logged in", Success) : ("Failed", Failure);

    private void Bind(AuthProviderButton button, Func<Task> handler) =>
        button.Button.OnClick.Subscribe(_ => handler().Forget()).AddTo(clicks);

    // The game's own log-in starts without a session.
    private void ButtonContinueHandler()
    {
        if (isProvidersUsed) ResetProviders();
        // The pop comes before the result, so code that awaits the result does not go on before
        // this screen has been popped.
        Navigation.Pop();
        SetResult(Unit.Default);
    }

    /// <summary>
    /// Works with the platform provider but has a group of its own, so the device and platform
    /// buttons stay as they are meanwhile.
    /// </summary>
    private Task ButtonLoginAutoHandler() => Run(Screen.NativeButtons, Screen.buttonLoginAuto, "Logging in...", async () =>
        Platform.IsSupported ? GetLoginResult(await Platform.LoginNativeAuto()) : ("Not supported", Failure));

    private Task ButtonLoginDeviceHandler() => Login(Device, Screen.DeviceButtons, Screen.buttonLoginDevice);
    private Task ButtonLoginPlatformHandler() => Login(Platform, Screen.PlatformButtons, Screen.buttonLoginPlatform);
    private Task ButtonCheckDeviceHandler() => Check(Device, Screen.DeviceButtons, Screen.buttonCheckDevice);
    private Task ButtonCheckPlatformHandler() => Check(Platform, Screen.PlatformButtons, Screen.buttonCheckPlatform);

    private Task ButtonDeleteDeviceHandler() => Delete(
        Device, Screen.DeviceButtons, Screen.buttonDeleteDevice, ButtonCheckDeviceHandler, others: Screen.PlatformButtons);

    private Task ButtonDeletePlatformHandler() => Delete(
        Platform, Screen.PlatformButtons, Screen.buttonDeletePlatform, ButtonCheckPlatformHandler, others: Screen.DeviceButtons);

    /// <summary>
    /// The cases are tested in order. An empty UserId ends as "No account" without a call to the
    /// server, even though createAccount is true.
    /// </summary>
    private Task Login(IRemoteServicesAuthProvider provider, AuthProviderButton[] group, AuthProviderButton button) =>
        Run(group, button, "Logging in...", async () => !provider.IsSupported ? ("Not supported", Failure)
            : provider.UserId.Length == 0 ? ("No account", NoAccount)
            : GetLoginResult(await provider.LoginServer(createAccount: true, RemoteServices.SessionMargin, Screen.DestroyToken)));

    /// <summary>
    /// Logs in without creating an account, so a success can leave a session that Delete then uses.
    /// False shows as "No account", while an exception shows as "Error" through Run.
    /// </summary>
    private Task Check(IRemoteServicesAuthProvider provider, AuthProviderButton[] group, AuthProviderButton button) =>
        Run(group, button, "Checking...", async () =>
            await provider.LoginServer(createAccount: false, RemoteServices.SessionMargin, Screen.DestroyToken)
                ? ("Has account", Success) : ("No account", NoAccount));

    private Task Delete(
        IRemoteServicesAuthProvider provider, AuthProviderButton[] group, AuthProviderButton button, Func<Task> check,
        AuthProviderButton[] others) => Run(group, button, "Deleting...", async () =>
    {
        // Deleting needs a session, and the check tries to get one. Its outcome goes only to its
        // own button, so Session is read again; if it is still null, there is nothing to delete.
        if (provider.Session == null) await check();
        if (provider.Session == null) return ("No account", NoAccount);
        // If this throws, the resets below are skipped and Run shows "Error".
        await remoteServices.Client!.DeleteAccountAsync(provider.Session, canceller: Screen.DestroyToken);
        ResetProviders();
        // What the other group shows may no longer hold after the deletion. The own group is reset
        // by Run.
        ResetState(others);
        return ("Deleted", Success);
    });

    /// <summary>The other buttons of the group wait until the action has ended.</summary>
    private async Task Run(
        AuthProviderButton[] group, AuthProviderButton button, string busyText, Func<Task<(string, AuthProviderState)>> action)
    {
        SetState(busyText, Busy, isInteractable: false);
        // These values stay if the action throws, because the assignment below is then never
        // reached.
        var (text, state) = ("Error", Failure);
        try { (text, state) = await action(); }
        catch (Exception error) when (error is not OperationCanceledException) { DevLog.LogException(error); }
        // Not reached after a cancellation, which the catch lets through. The actions pass on the
        // screen's DestroyToken, so there are no buttons left to update then.
        SetState(text, state, isInteractable: true);

        void SetState(string text, AuthProviderState state, bool isInteractable)
        {
            isProvidersUsed = true;
            // The group is reset before the clicked button gets its text, or the reset would wipe
            // it.
            ResetState(group, isInteractable);
            button.SetState(text, state, isInteractable);
            Screen.buttonContinue.IsInteractable = isInteractable;
        }
    }

    // Both can be logged in to the same account.
    private void ResetProviders()
    {
        Device.Reset();
        Platform.Reset();
    }
}
