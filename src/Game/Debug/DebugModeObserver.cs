/*
 * Keeps the console, its open button and the information overlay in step with the developer mode
 * that the debug service stores. Initialize attaches the handlers and then resumes a mode that is
 * already on, provided that this computer holds the grant. Later toggles go through
 * SetDebugConsoleAccess; switching on continues in AuthorizationResult, which records the grant,
 * changes the state and builds the pages. The overlay follows the service's events, not these
 * calls directly.
 */
using System.Reactive.Disposables;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Debug.Console;
using Skirmish.Debug.Menu;
using Skirmish.Debug.Overlay;
using Skirmish.Engine.Device;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher;

namespace Skirmish.Debug;

/// <summary>
/// Switches the developer mode: asks for the console's password, adds the console's pages, and shows the information overlay.
/// The switch travels with the progress, so the console reopens without the password only on a computer where it was given.
/// </summary>
public sealed class DebugModeObserver(
    IDebugService debugService, IPresentersService presentersService, IEnumerable<IDeveloperConsole> developerConsoles,
    SecureStore secrets) : IDisposable
{
    private const string AccessKey = "developer_access", Granted = "granted";
    private const float OpenButtonSize = 64;

    private readonly CompositeDisposable subscriptions = [];
    /// <summary>
    /// Set with the first successful authorization, so that switching the mode off and on again
    /// does not build the pages twice.
    /// </summary>
    private bool hasPages;

    // Only a Debug build skips the password.
    private static bool IsEditor => GameSettings.Current.IsEditor;

    public async Task Initialize()
    {
        debugService.OnDebugStateChanged += ChangeState;
        debugService.OnDebugOverlayStateChanged += ChangeState;
        Host.Current.Broker.Receive<ToggleDebugAccessEventData>().Subscribe(_ => ToggleDebugConsoleAccess())
            .AddTo(subscriptions);
        if (!debugService.IsEnabled) return;
        if (await HasAccess()) SetDebugConsoleAccess(isOn: true, isSkipPassword: true);
        else debugService.ChangeDebugState(false);
        // Applies the state that was there before the handlers were attached. The argument does
        // not matter, because ChangeState reads the service.
        ChangeState(true);
    }

    public void Dispose()
    {
        debugService.OnDebugStateChanged -= ChangeState;
        debugService.OnDebugOverlayStateChanged -= ChangeState;
        subscriptions.Dispose();
    }

    private async Task<bool> HasAccess()
    {
        if (IsEditor) return true;
        // A failed load is only logged; the answer then depends on what Get returns, and anything
        // but the granted value means no access.
        try { await secrets.Load(); }
        catch (Exception error) { DevLog.LogException(error); }
        return secrets.Get(AccessKey) == Granted;
    }

    /// <summary>
    /// Serves both events, so it ignores the value and asks for both flags: the overlay is hidden
    /// as soon as either is off.
    /// </summary>
    private void ChangeState(bool _)
    {
        if (debugService is { IsEnabled: true, IsOverlayEnabled: true })
            presentersService.Show<DebugInfoContainerPresenter>(new DebugInfoContainerPresenter.Data()).Forget();
        else presentersService.Get<DebugInfoContainerPresenter>().Hide();
    }

    private void ToggleDebugConsoleAccess() => SetDebugConsoleAccess(!debugService.IsEnabled, IsEditor);

    private void SetDebugConsoleAccess(bool isOn, bool isSkipPassword = false)
    {
        if (isOn)
        {
            DebugConsole.TryAuthentication(null, AuthorizationResult, isSkipPassword);
            DebugConsole.SetRectOpenButton(new Vector2(OpenButtonSize), PositionType.RightMiddle);
            return;
        }
        debugService.ChangeDebugState(false);
        DebugConsole.SetRectOpenButton(Vector2.Zero);
        ShowMessage();
    }

    private void AuthorizationResult(bool isEnable)
    {
        if (!isEnable)
        {
            SetDebugConsoleAccess(isOn: false);
            return;
        }
        // HasAccess looks for this entry at the next start. A Debug build never reads it, so
        // nothing is stored there.
        if (!IsEditor) secrets.Set(AccessKey, Granted).Forget();
        // When a start resumes the mode, it is already on, and neither a state change nor a
        // message is needed.
        if (!debugService.IsEnabled)
        {
            debugService.ChangeDebugState(true);
            ShowMessage();
        }
        debugService.MarkDebugConsoleReady();
        if (hasPages) return;
        hasPages = true;
        foreach (var page in developerConsoles) page.Build();
    }

    private void ShowMessage() => ExceptionMessageView.Message($"Development mode access is {debugService.IsEnabled}");
}
