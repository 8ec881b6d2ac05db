using Skirmish.App;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework;
using Skirmish.Framework.Container;
using Skirmish.Framework.Tools;
using Skirmish.LiveOps.Notifications;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Waiting;
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.App;

/// <summary>The first scene: the screens' canvas, the root service container and a splash screen.</summary>
internal static class Root
{
    [Template("Root")]
    private static void Scene(Scene scene) => scene.Has(
        new CanvasRoot().Named("Screens").With(new UiSceneParameters
        {
            StartSettingsButtonPosition = new Vector2(-66, -64),
            EndSettingsButtonPosition = new Vector2(-76, -72),
        }),
        new CanvasRoot { Layer = CanvasLayers.Navigation }.Named("Navigation").With(new UiNavigationParameters()),
        new ScopeRoot
        {
            installerContainer = new InstallerContainerConfig(new InstallersGroupConfig(new ProjectInstaller(),
            new GameInstaller(), new MetaInstallers(), new SubscriptionInstaller(), new NotificationsServiceInstaller()))
        },
        new GuiRendererBehaviour(),
        Template.Nest<WaitingView>(Waiting.Key),
        new CanvasRoot().Has(Page(BluePage,
            Hero("Swords", Center(0, 260).Sized(520, 520), Cyan),
            Ribbon(Red, "SKIRMISH", 1040, 230).At(Center(0, -160)))));
}
