using Skirmish.Framework.Startup;
using static Skirmish.Data.Constants;

namespace Skirmish.Ui.Tutorials.Overlay;

/// <summary>The templates of the tutorials' overlay. Loading them at startup avoids a delay at the first tutorial.</summary>
/// <param name="canvasPath">The overlay's template.</param>
public sealed class TutorialCanvasContainer(string canvasPath) : IInitializable
{
    public TutorialCanvasContainer() : this(TutorialUiPathConstants.TUTORIAL_CANVAS)
    {
    }

    public CanvasRoot CanvasPrefab => field ??= Host.Current.Assets.Get<CanvasRoot>(canvasPath);

    public Control HandPrefab => field ??= Host.Current.Assets.Get<Control>(TutorialUiPathConstants.TUTORIAL_HAND_VIEW);

    public void Initialize() => Preload();

    public void Preload() => _ = (CanvasPrefab, HandPrefab);
}
