using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Tutorials.Overlay;

/// <summary>
/// Draws a tutorial into a screen: a dimming layer over it, and any number of controls raised above the layer.
/// <see cref="TutorialCanvasController"/> highlights a single area without changing the screen.
/// </summary>
public class TutorialControllerBase
{
    /// <summary>Relative to the order of the screen.</summary>
    public const int DEFAULT_SORT_ORDER = 20;

    public const float DEFAULT_ALPHA = TutorialCanvasController.DEFAULT_TUTORIAL_ALPHA;

    private readonly Color defaultColor = Color.Black;

    /// <summary>Raises an object, which can still be pressed.</summary>
    /// <param name="order">-1 for <see cref="DEFAULT_SORT_ORDER"/>.</param>
    public (DrawOrder Canvas, ControlGroup Raycaster) AddInteractableSortingCanvas(SceneObject target, int order = -1)
    {
        var canvas = AddSortingCanvas(target, order);
        var raycaster = target.GetComponentAlways<ControlGroup>();
        raycaster.ReceivesPointer = true;
        return (canvas, raycaster);
    }

    /// <summary>Raises an object, which lets the pointer through until <see cref="RemoveSortingCanvas"/>.</summary>
    /// <param name="order">-1 for <see cref="DEFAULT_SORT_ORDER"/>.</param>
    public DrawOrder AddSortingCanvas(SceneObject target, int order = -1)
    {
        target.GetComponentAlways<ControlGroup>().ReceivesPointer = false;
        var screenOrder = target.Parent?.FindInParents<DrawOrder>()?.Order ?? 0;
        return target.AddComponent(new DrawOrder { Order = screenOrder + (order == -1 ? DEFAULT_SORT_ORDER : order) });
    }

    /// <summary>Makes a raised object let the pointer through.</summary>
    public void RemoveGraphicRaycaster(ControlGroup raycaster) => raycaster.ReceivesPointer = false;

    public void RemoveSortingCanvas(DrawOrder canvas)
    {
        canvas.Object.GetComponent<ControlGroup>()?.ReceivesPointer = true;
        canvas.Destroy();
    }

    /// <summary>Covers a screen and the area above and below it with a layer that takes all pointer input.</summary>
    public Image CreateTutorialBack(Control layoutRoot)
    {
        var back = new Image { Color = defaultColor.WithAlpha(DEFAULT_ALPHA) }.Named("TutorialBack");
        layoutRoot.Has(back);
        (back.Transform.AnchorMin, back.Transform.AnchorMax) = (new Vector2(0, -0.2f), new Vector2(1, 1.2f));
        return back;
    }

    public void RemoveTutorialBack(Image back) => RemoveTutorialSceneObject(back.Object);

    public void RemoveTutorialSceneObject(SceneObject target) => target.Destroy();

    public void SetAlpha(Image image, float alpha) => image.Color = defaultColor.WithAlpha(alpha);

    /// <param name="screenPosition">The text's centre, from the root's bottom left corner. Its z is not used.</param>
    public Label CreateTutorialText(Control root, Vector3 screenPosition, Vector2 sizeDelta) =>
        Place(new Label().Named("TutorialText"), root, screenPosition, sizeDelta, anchors: Vector2.Zero);

    /// <param name="screenPosition">The button's centre, relative to the anchor. Its z is not used.</param>
    /// <param name="anchors">A fraction of the root's size.</param>
    public Button CreateInvisibleButton(Control root, Vector3 screenPosition, Vector2 sizeDelta, Vector2 anchors) =>
        Place(new Button { HasPressAnimation = false }.Named("TutorialButton"), root, screenPosition, sizeDelta, anchors);

    private static T Place<T>(T control, Control root, Vector3 position, Vector2 size, Vector2 anchors) where T : Control
    {
        root.Has(control);
        (control.Transform.AnchorMin, control.Transform.AnchorMax) = (anchors, anchors);
        (control.Transform.AnchoredPosition, control.Transform.SizeDelta) = (position.AsVector2(), size);
        return control;
    }
}
