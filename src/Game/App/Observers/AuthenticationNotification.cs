/*
 * Registers a notification that is shown while the player could still sign in on the platform.
 * IsAuthGetter decides this, and it is used three times: as the current state, as a value watched
 * in every frame, and as a filter on presses of the account button.
 */
using Skirmish.App.Steps;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Notifications;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;

namespace Skirmish.App.Observers;

/// <summary>Marks the account button until the player has pressed it once.</summary>
public sealed class AuthenticationNotification(
    INotificationsService notifications, IRemoteServicesManager manager, ICloudSaveConfig config,
    IConditionsService conditions, IRepositoryService repository, UiController uiController) : IInitializable
{
    public void Initialize()
    {
        IObservable<BaseLayout> opened = uiController;
        // Switch follows the button of the settings screen opened last and drops the earlier one.
        // A press counts only if signing in is possible at that moment.
        var pressed = opened.OfType<SettingsLayout>().Select(settings => settings.Auth).Switch().Where(_ => IsAuthGetter());
        notifications.Register(new TempNotification(
            Constants.Notifications.AUTHENTICATION, IsAuthGetter, Frames.Watch(IsAuthGetter), pressed, repository));
        DevLog.Log(StartupStep.Tag, $"Register Notifications {nameof(RemoteServicesInitializable)}");
    }

    private bool IsAuthGetter()
    {
        try
        {
            // The conditions are evaluated only if the platform supports signing in and the player
            // is not signed in; a null manager gives false.
            return manager is { IsPlatformAuthenticationSupported: true, IsPlatformAuthenticated: false }
                && conditions.CheckAllReadable(config.ActivateConditions);
        }
        // Some conditions work only in offers. Not logged, because this runs in every frame.
        catch (Exception) { return false; }
    }
}
