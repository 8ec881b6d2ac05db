using Skirmish.Data;
using Skirmish.Framework.Startup;

namespace Skirmish.Ui.Tutorials.Overlay;

/// <summary>The template of the tutorials' overlay. Loading it at startup avoids a delay at the first tutorial.</summary>
public sealed class TutorialCanvasContainer : IInitializable
{
    public CanvasRoot CanvasPrefab =>
        field ??= Host.Current.Assets.Get<CanvasRoot>(Constants.TutorialUiPathConstants.TUTORIAL_CANVAS);

    public void Initialize() => Preload();

    public void Preload() => _ = CanvasPrefab;
}
