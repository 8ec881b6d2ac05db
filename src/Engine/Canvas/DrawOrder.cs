namespace Skirmish.Engine.Canvas;

/// <summary>
/// Gives a subtree its own drawing and hit-test order in place of the tree order. Add one at run time to raise a control above a
/// dimming layer and out of masks; destroy it to undo that.
/// </summary>
public class DrawOrder : Component
{
    /// <summary>The primary sort key; higher is in front. Null inherits the layer of the enclosing canvas.</summary>
    public int? Layer { get; set; }

    /// <summary>The sort key within a layer. Ties are resolved by tree order.</summary>
    public int Order { get; set; }

    internal static bool IsActiveOn(SceneObject sceneObject) => sceneObject.GetComponent<DrawOrder>() is { IsRunning: true };

    /// <summary>Positive if <paramref name="a"/> is drawn in front of <paramref name="b"/>.</summary>
    internal static int Compare(DrawOrder a, DrawOrder b)
    {
        var byLayer = a.EffectiveLayer.CompareTo(b.EffectiveLayer);
        if (byLayer != 0) return byLayer;
        return a.Order != b.Order ? a.Order.CompareTo(b.Order) : CompareInTree(a.Object, b.Object);
    }

    internal override void SetRegistered(Host host, bool isOn)
    {
        if (isOn) host.Canvases.Add(this);
        else host.Canvases.Remove(this);
    }

    internal int EffectiveLayer => Layer ?? Object.Parent?.FindInParents<DrawOrder>()?.EffectiveLayer ?? 0;

    private static int CompareInTree(SceneObject a, SceneObject b)
    {
        int depthA = a.Depth, depthB = b.Depth;
        for (var i = depthB; i < depthA; i++) a = a.Parent!;
        for (var i = depthA; i < depthB; i++) b = b.Parent!;
        if (a == b) return depthA.CompareTo(depthB);
        while (a.Parent != b.Parent) (a, b) = (a.Parent!, b.Parent!);
        return a.Scene == b.Scene ? a.SiblingIndex.CompareTo(b.SiblingIndex) : 0;
    }
}
