/*
 * Blocks a configured set of screens while there is no internet, and explains it in a popup.
 * CanShowRestriction is the test and Show the reaction. Show also reports the popup to
 * subscribers, together with the screen that was refused.
 */
using Skirmish.Backend.Services;
using Skirmish.Framework.Meta;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Popups;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Screens.Commands;

/// <summary>Keeps the screens that need the internet closed while there is none.</summary>
public sealed class InternetReachabilityRestriction(
    UiController uiController, IInternetReachabilityService service, ILocalizationManager localizationManager,
    InternetReachabilityRestriction.Data data) : ILayoutRestriction, IObservable<PopupInfoAnalyticsData>
{
    private readonly IsolatedSubject<PopupInfoAnalyticsData> popupSubject = new();

    /// <summary>
    /// True means blocked. The type must match exactly, so a subclass of a listed screen is not
    /// covered.
    /// </summary>
    public bool CanShowRestriction<T>() => data.Types.Contains(typeof(T)) && !service.IsInternetReachable;

    public void Show<T>()
    {
        const string header = NO_INTERNET_CONNECTION_DESCRIPTION_HEADER, content = NO_INTERNET_CONNECTION_DESCRIPTION;
        uiController.LoadLayout<ConfirmationLayout, BaseConfirmationLayoutData>(
            new InformationLayoutData(header, content, BUTTON_CONTINUE, ConfirmAction: null, HasCloseButton: false));
        // The popup receives localization keys, whereas subscribers get the translated texts.
        popupSubject.Publish(new PopupInfoAnalyticsData(PopupInfoAnalyticsData.NO_INTERNET,
            localizationManager.GetLocalizedString(header), localizationManager.GetLocalizedString(content), typeof(T)));
    }

    public IDisposable Subscribe(IObserver<PopupInfoAnalyticsData> observer) => popupSubject.Subscribe(observer);

    /// <param name="Types">The screens that need the internet.</param>
    public sealed record Data(params Type[] Types);
}
