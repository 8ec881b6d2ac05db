namespace Skirmish.Engine.Canvas;

/// Finds what is under a pixel, in the reverse order of drawing.
internal static class HitTest
{
    public static SceneObject? Find(DrawOrder sheet, Vector2 pixels)
    {
        for (var above = sheet.Object.Parent; above != null; above = above.Parent)
            if (!LetsFingersIn(above)) return null;
        return Find(sheet.Object, pixels);
    }

    private static SceneObject? Find(SceneObject sceneObject, Vector2 pixels)
    {
        if (!LetsFingersIn(sceneObject)) return null;
        var isHit = false;
        foreach (var component in sceneObject.ComponentList)
        {
            if (component is not Control { IsRunning: true } control || control is not Mask && !control.ReceivesPointer) continue;
            var isUnder = control.Transform.IsUnder(pixels);
            if (control is Mask && !isUnder) return null;
            isHit |= isUnder && control.ReceivesPointer;
        }
        for (var i = sceneObject.ChildList.Count - 1; i >= 0; i--)
        {
            var child = sceneObject.ChildList[i];
            if (child.IsActiveItself && !DrawOrder.IsOn(child) && Find(child, pixels) is { } hit) return hit;
        }
        return isHit ? sceneObject : null;
    }

    private static bool LetsFingersIn(SceneObject sceneObject) =>
        sceneObject.Get<ControlGroup>() is not { IsEnabled: true, ReceivesPointer: false };
}
