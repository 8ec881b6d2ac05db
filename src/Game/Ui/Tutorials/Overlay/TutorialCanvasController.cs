using Skirmish.Framework.SceneObjects;

namespace Skirmish.Ui.Tutorials.Overlay;

/// <summary>
/// One tutorial's overlay: a dark background with a hole over a control, and a hand that points at it. The input reaches the screens
/// through the hole only.
/// </summary>
/// <param name="mainCanvas">The canvas of the screens.</param>
/// <param name="container">The templates.</param>
public sealed class TutorialCanvasController(CanvasRoot mainCanvas, TutorialCanvasContainer container) : IDisposable
{
    /// <summary>The darkness of the background while the hand points.</summary>
    public const float DEFAULT_TUTORIAL_ALPHA = 0.5686275f;

    private CanvasRoot? tutorialCanvas;

    /// <summary>Valid after <see cref="Initialize"/>.</summary>
    public TutorialGraphicRaycaster TutorialGraphicRaycaster { get; private set; } = null!;

    /// <summary>Creates the overlay, unless it or that of another tutorial exists, and hides it.</summary>
    public void Initialize()
    {
        if (!tutorialCanvas.IsAlive())
        {
            TutorialGraphicRaycaster = Host.Current.Scenes.Find<TutorialGraphicRaycaster>() ?? CreateCanvas();
            tutorialCanvas = TutorialGraphicRaycaster.Object.FindInParents<CanvasRoot>();
        }
        TutorialGraphicRaycaster.Initialize(mainCanvas);
        if (!TutorialGraphicRaycaster.Hand.IsAlive()) ReplaceHand(container.HandPrefab);
        HideAll();
    }

    public void SetActiveCanvas(bool isActive)
    {
        if (tutorialCanvas.IsAlive()) tutorialCanvas.Object.SetActive(isActive);
    }

    public void SetActiveHand(bool isActive)
    {
        if (tutorialCanvas.IsAlive()) TutorialGraphicRaycaster.IsHandShown = isActive;
    }

    public void ShowAll()
    {
        SetActiveHand(true);
        SetActiveCanvas(true);
    }

    public void HideAll()
    {
        SetActiveHand(false);
        SetActiveCanvas(false);
    }

    /// <summary>Opens or closes the hole.</summary>
    public void ShowOrHideMask(bool isShow) => TutorialGraphicRaycaster.MaskComponent.IsShown = isShow;

    /// <summary>The hand follows the control.</summary>
    /// <param name="target">The control that the hand points at.</param>
    /// <param name="rotation">In degrees.</param>
    public void SetTutorialHandPosition(Control target, float rotation) =>
        TutorialGraphicRaycaster.SetHandTarget(target, rotation);

    /// <summary>The hole follows the control.</summary>
    public void SetMask(Control target) => TutorialGraphicRaycaster.SetMaskTarget(target);

    public void ReplaceHand(Control handPrefab)
    {
        var raycaster = TutorialGraphicRaycaster;
        if (raycaster.Hand.IsAlive()) raycaster.Hand.Object.Destroy();
        raycaster.Has(raycaster.Hand = handPrefab.Instantiate());
    }

    /// <summary>The next tutorial creates a new overlay.</summary>
    public void Dispose()
    {
        HideAll();
        if (tutorialCanvas.IsAlive()) tutorialCanvas.Object.Destroy();
        tutorialCanvas = null;
    }

    private TutorialGraphicRaycaster CreateCanvas()
    {
        var canvas = container.CanvasPrefab.Instantiate();
        canvas.Object.KeepAcrossSceneLoads();
        var raycaster = canvas.Object.FindInChildren<TutorialGraphicRaycaster>()!;
        TutorialWatch.Start(canvas, raycaster);
        return raycaster;
    }
}
