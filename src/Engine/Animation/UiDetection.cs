using Skirmish.Engine.Canvas;

namespace Skirmish.Engine.Animation;

internal static class UiDetection
{
    /// <summary>
    /// True for a control, and for the plain root of a screen: an object that contains a canvas and nothing drawn in the world.
    /// UI animates in real time by default.
    /// </summary>
    public static bool IsUi(this SceneObject sceneObject) =>
        sceneObject.Transform is RectTransform
        || sceneObject.FindInChildren<CanvasRoot>(includeInactive: true) != null && !ContainsWorldPart(sceneObject);

    private static bool ContainsWorldPart(SceneObject root) =>
        root.Transform is not RectTransform
            && (root.GetComponent<WorldComponent>() != null || root.ChildList.Exists(ContainsWorldPart));
}
