using Skirmish.Ui.Screens;

namespace Skirmish.App;

/// <summary>Provides the canvas of the game's own screens, which the root scene holds.</summary>
public sealed class UiCanvasInstallerFactory(UiSceneParameters uiSceneParameters)
{
    public CanvasRoot GetCanvas() => uiSceneParameters.UICanvas;
}
