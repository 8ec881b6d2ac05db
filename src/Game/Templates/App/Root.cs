using Skirmish.App;
using Skirmish.Framework.Container;
using Skirmish.Framework.Tools;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Templates.App;

/// The scene with which the game begins: its services, and something to look at until there is more.
internal static class Root
{
    [Template("Root")]
    private static void Scene(Scene scene) => scene.Has(
        new ScopeRoot { installerContainer = new InstallerContainerConfig(new InstallersGroupConfig(new ProjectInstaller())) },
        new GuiRendererBehaviour(),
        new CanvasRoot().Has(
            Panel(new Plate(Color.Hex("#5CD9EC"), Palette.Water) { Radius = 0 }, Whole().AtWindow()),
            Text(Huge with { Size = 150 }, Middle(0, 120), "SKIRMISH")));
}
