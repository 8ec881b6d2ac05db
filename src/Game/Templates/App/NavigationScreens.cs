/*
 * Lists the screens that the navigation can open, each as a pair of a screen type and a template
 * path. The list is an asset under NavigationConfig.Key, and the paths of the account screens are
 * the names in the Template attributes of AccountScreens and CloudSaveScreens. The compiler does
 * not compare these strings, so a path must be changed in both places together.
 */
using Skirmish.Debug.Startup;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Accounts.CloudSave;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Templates.App;

/// <summary>
/// A new screen needs an entry here besides its template. The type is the one that the template
/// method takes, and it can differ from the last part of the path:
/// CloudSaveUserChoiceScreenLocalized belongs to "Accounts/CloudSaveUserChoiceScreen".
/// OverlayScreen is the only entry without lazyLoad, so it keeps the default of ScreenConfig.Of.
/// </summary>
internal static class NavigationScreens
{
    /// <summary>One <see cref="ScreenConfig.Of"/> entry for each screen of the navigation stack.</summary>
    [Asset(NavigationConfig.Key)]
    private static NavigationConfig Config() => new(
        ScreenConfig.Of<OverlayScreen>("Payments/OverlayScreen"),
        ScreenConfig.Of<NoConnectionLayout>("Payments/NoConnectionLayout", lazyLoad: true),
        ScreenConfig.Of<NoPurchaseLayout>("Payments/NoPurchaseLayout", lazyLoad: true),
        ScreenConfig.Of<AbilitiesScreen>("Navigation/AbilitiesScreen", lazyLoad: true),
        ScreenConfig.Of<ControlsScreen>("Navigation/ControlsScreen", lazyLoad: true),
        ScreenConfig.Of<RestorePurchasesScreen>("Navigation/RestorePurchasesScreen", lazyLoad: true),
        ScreenConfig.Of<TestStoreScreen>("Payments/TestStoreScreen", lazyLoad: true),
        ScreenConfig.Of<CloudSaveUserChoiceScreenLocalized>("Accounts/CloudSaveUserChoiceScreen", lazyLoad: true),
        ScreenConfig.Of<CloudSaveUserChoiceConfirmScreenLocalized>(
            "Accounts/CloudSaveUserChoiceConfirmScreen", lazyLoad: true),
        ScreenConfig.Of<AuthenticateScreen>("Accounts/AuthenticateScreen", lazyLoad: true),
        ScreenConfig.Of<RemoteServicesDefineConnectionScreen>("Accounts/RemoteServicesDefineConnectionScreen", lazyLoad: true),
        ScreenConfig.Of<RemoteServicesDefineAuthScreen>("Accounts/RemoteServicesDefineAuthScreen", lazyLoad: true),
        ScreenConfig.Of<RemoteServicesOverlayScreen>("Accounts/RemoteServicesOverlayScreen", lazyLoad: true),
        ScreenConfig.Of<EmailLoginScreen>("Accounts/EmailLoginScreen", lazyLoad: true),
        ScreenConfig.Of<LoggedOutScreen>("Accounts/LoggedOutScreen", lazyLoad: true),
        ScreenConfig.Of<LogoutConfirmationScreen>("Accounts/LogoutConfirmationScreen", lazyLoad: true),
        ScreenConfig.Of<LoginResultScreen>("Accounts/LoginResultScreen", lazyLoad: true),
        ScreenConfig.Of<LogoutResultScreen>("Accounts/LogoutResultScreen", lazyLoad: true),
        ScreenConfig.Of<CloudSaveOverlayScreen>("Accounts/CloudSaveOverlayScreen", lazyLoad: true),
        ScreenConfig.Of<LostLoginScreen>("Accounts/LostLoginScreen", lazyLoad: true),
        ScreenConfig.Of<CloudSaveUserChoiceErrorScreenLocalized>(
            "Accounts/CloudSaveUserChoiceErrorScreen", lazyLoad: true),
        ScreenConfig.Of<CloudSaveAppUpdateScreenLocalized>("Accounts/CloudSaveAppUpdateScreen", lazyLoad: true),
        ScreenConfig.Of<DevelopersLogsScreen>("Console/DevelopersLogsScreen", lazyLoad: true),
        ScreenConfig.Of<DateTimeOffsetLayout>("Console/DateTimeOffsetLayout", lazyLoad: true));
}
