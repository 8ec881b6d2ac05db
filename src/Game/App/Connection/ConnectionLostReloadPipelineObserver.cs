/*
 * Answers a lost connection with a message, and restarts the game's pipeline once the player
 * confirms it. OnNext is called with the affected screen, loads the message and then reports it to
 * the subscribers of the popup stream. The reload happens later, from the callback given to the
 * message.
 */
using System.Reactive.Subjects;
using Skirmish.Data.Levels;
using Skirmish.Framework.Meta;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.App.Connection;

/// <summary>Shows a message whose only way out leads back to the main menu.</summary>
public sealed class ConnectionLostReloadPipelineObserver(IServicesContainer services, UiController uiController)
    : ConnectionObserver<ConnectionLostReloadPipelineObserver.Data>, IObservable<PopupInfoAnalyticsData>
{
    /// <summary>
    /// A Subject does not replay, so a subscriber only hears of messages shown after it subscribed.
    /// </summary>
    private readonly Subject<PopupInfoAnalyticsData> popups = new();

    public override void OnNext(Data value)
    {
        const string header = NO_INTERNET_CONNECTION_DESCRIPTION_HEADER, content = NO_INTERNET_CONNECTION_DESCRIPTION;
        // The same action serves as both callbacks of the message, so either one leads to the
        // reload. Forget lets the asynchronous work run from a plain Action.
        Action reload = () => ReloadPipelines().Forget();
        uiController.LoadLayout<ConfirmationLayout, BaseConfirmationLayoutData>(
            new HardInformationLayoutData(header, content, BUTTON_CONTINUE, reload, reload, HasCloseButton: false));
        popups.OnNext(new PopupInfoAnalyticsData(PopupInfoAnalyticsData.NO_INTERNET, header, content, value.LayoutType));
    }

    public IDisposable Subscribe(IObserver<PopupInfoAnalyticsData> observer) => popups.Subscribe(observer);

    private async Task ReloadPipelines()
    {
        // The reload waits until the screens are hidden and cleared.
        await uiController.HideAllAndClear(isAllUi: false);
        // The manager is looked up at this moment, so constructing the observer does not require
        // it.
        services.Get<IGamePipelineManager>().ReloadPipeline();
    }

    /// <param name="LayoutType">The screen that needs the internet.</param>
    public sealed record Data(Type LayoutType);
}
