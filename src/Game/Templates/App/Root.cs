using Skirmish.App;
using Skirmish.App.Startup;
using Skirmish.AutoBattle.Levels;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework;
using Skirmish.Framework.Container;
using Skirmish.Framework.Tools;
using Skirmish.LiveOps.Notifications;
using Skirmish.Offers.Periodic;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Waiting;

namespace Skirmish.Templates.App;

/// <summary>The first scene: the screens' canvas, the root service container and a splash screen.</summary>
internal static class Root
{
    [Template(BootstrapParameters.ROOT_SCENE_NAME)]
    private static void Scene(Scene scene) => scene.Has(
        new CanvasRoot().Named("Screens").With(new UiSceneParameters
        {
            StartSettingsButtonPosition = new Vector2(-66, -64),
            EndSettingsButtonPosition = new Vector2(-76, -72),
        }, new ExplanationTrigger()),
        new CanvasRoot { Layer = CanvasLayers.Navigation }.Named("Navigation").With(new UiNavigationParameters()),
        Focus.Canvas(),
        new ScopeRoot
        {
            installerContainer = new InstallerContainerConfig(new InstallersGroupConfig(
                new LevelServiceInstaller(), new IdleIncomeInstaller(), new LevelChestInstallers(),
                new PreviewPresenterInstaller(), new ProjectInstaller(), new GameInstaller(), new MetaInstallers(),
                new SubscriptionInstaller(), new PeriodicRewardInstaller(), new NotificationsServiceInstaller()))
        },
        new GuiRendererBehaviour(),
        Template.Nest<WaitingView>(Waiting.Key),
        Splash(new RootBehaviour()));

    private static RootBehaviour Splash(RootBehaviour root) =>
        root.Has(root.rootScreen = new CanvasRoot().Has(LoadingScreen.Splash()));
}
