/*
 * Recurses from a drawing root down to the frontmost control that accepts the pointer at the given
 * pixel. A ControlGroup that refuses the pointer, or a Mask that doesn't contain the point, rules
 * out its whole subtree.
 */
namespace Skirmish.Engine.Canvas;

/// <summary>Finds the object at a pixel by walking a tree in reverse drawing order.</summary>
internal static class HitTest
{
    public static SceneObject? Find(DrawOrder root, Vector2 pixels)
    {
        // The recursion starts at the root and never sees what is above it, so groups around a
        // nested root are checked here.
        for (var ancestor = root.Object.Parent; ancestor != null; ancestor = ancestor.Parent)
            if (!AllowsPointer(ancestor)) return null;
        return Find(root.Object, pixels);
    }

    private static SceneObject? Find(SceneObject sceneObject, Vector2 pixels)
    {
        if (!AllowsPointer(sceneObject)) return null;
        var isHit = false;
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is not Control { IsRunning: true } control || control is not Mask && !control.ReceivesPointer) continue;
            var containsPoint = control.Transform.ContainsScreenPoint(pixels);
            if (control is Mask && !containsPoint) return null;
            isHit |= containsPoint && control.ReceivesPointer && control.IsHitAt(pixels);
        }
        for (var i = sceneObject.ChildList.Count - 1; i >= 0; i--)
        {
            var child = sceneObject.ChildList[i];
            // A child with a running DrawOrder is skipped because its place in front or behind no
            // longer follows from this tree.
            if (child.IsActiveSelf && !DrawOrder.IsActiveOn(child) && Find(child, pixels) is { } hit) return hit;
        }
        // The object's own hit counts last, as its children are drawn over it.
        return isHit ? sceneObject : null;
    }

    private static bool AllowsPointer(SceneObject sceneObject) =>
        sceneObject.GetComponent<ControlGroup>() is not { IsEnabled: true, ReceivesPointer: false };
}
