/*
 * Assembles the startup scene as one tree of components. Scene creates the screens' canvas first,
 * because the preview initializer takes it as its canvas, and then hands the GUI renderer and that
 * initializer to the RootBehaviour. GameConfigs builds the installer that brings configs from the
 * host's assets into the service container, and Splash gives the root behaviour its loading
 * screen.
 */
using Skirmish.App;
using Skirmish.App.Startup;
using Skirmish.AutoBattle.Levels;
using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework;
using Skirmish.Framework.Container;
using Skirmish.Framework.Tools;
using Skirmish.LiveOps.Notifications;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Periodic;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Shop.Payments;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Waiting;

namespace Skirmish.Templates.App;

/// <summary>The first scene: the screens' canvas, the root service container and a splash screen.</summary>
internal static class Root
{
    [Template(BootstrapParameters.ROOT_SCENE_NAME)]
    private static void Scene(Scene scene)
    {
        var screens = new CanvasRoot().Named("Screens").With(new UiSceneParameters
        {
            StartSettingsButtonPosition = new Vector2(-66, -64),
            EndSettingsButtonPosition = new Vector2(-76, -72),
        }, new ExplanationTrigger());
        // Both objects are kept in locals because each is used twice, as a child of the scene and
        // as a reference on RootBehaviour. Creating them inline would leave the root behaviour
        // with instances that are not in the scene.
        var (gui, preview) = (new GuiRendererBehaviour(),
            new AutoBattlerPreviewInitializer { autoBattlerPreview = "AutoBattler/Preview.prefab", canvas = screens });
        scene.Has(
            screens,
            new CanvasRoot { Layer = CanvasLayers.Navigation }.Named("Navigation").With(new UiNavigationParameters()),
            Focus.Canvas(),
            new ScopeRoot
            {
                installerContainer = new InstallerContainerConfig(new InstallersGroupConfig(
                    new LevelServiceInstaller(), new IdleIncomeInstaller(), new LevelChestInstallers(),
                    new PreviewPresenterInstaller(), GameConfigs(),
                    new ProjectInstaller(new DebugInstaller.Data("Console/InfoOverlay")), new GameInstaller(),
                    new MetaInstallers(), new SubscriptionInstaller(), new PeriodicRewardInstaller(),
                    new NotificationsServiceInstaller())),
            },
            gui,
            Template.Nest<WaitingView>(Waiting.Key),
            preview,
            Splash(new RootBehaviour { GuiRenderer = gui, AutoBattlerPreviewInitializer = preview }));
    }

    /// <summary>
    /// OffersConfig is looked up by its type name, the key under which OffersSettings registers it,
    /// so the two must change together.
    /// </summary>
    private static GameConfigsInstaller GameConfigs()
    {
        var assets = Host.Current.Assets;
        return new GameConfigsInstaller(assets.Get<OffersConfig>(nameof(OffersConfig)),
            assets.Get<NavigationConfig>(NavigationConfig.Key), new CloudSaveConfig(),
            assets.Get<InAppOverlay>(InAppOverlay.TemplateKey));
    }

    /// <summary>
    /// The canvas stored in rootScreen is the same instance that becomes the child, so the field
    /// refers to the splash on display.
    /// </summary>
    private static RootBehaviour Splash(RootBehaviour root) =>
        root.Has(root.rootScreen = new CanvasRoot().Has(LoadingScreen.Splash()));
}
