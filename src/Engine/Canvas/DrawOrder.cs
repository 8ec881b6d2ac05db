namespace Skirmish.Engine.Canvas;

/// Takes its object with all parts out of the tree's order of drawing and hits and gives them one of their own.
/// Added to a control at run time, it lifts that above a dimming layer and out of masks; destroyed, it lets it sink back.
public class DrawOrder : Component
{
    /// What counts first; by default that of the canvas around it.
    public int? Layer { get; set; }

    /// What counts inside a layer. Equal ones go by their place in the tree.
    public int Order { get; set; }

    internal static bool IsOn(SceneObject sceneObject) => sceneObject.Get<DrawOrder>() is { IsRunning: true };

    /// Above 0 if the first is drawn later than the second.
    internal static int Compare(DrawOrder a, DrawOrder b)
    {
        var byLayer = a.LayerAround.CompareTo(b.LayerAround);
        if (byLayer != 0) return byLayer;
        return a.Order != b.Order ? a.Order.CompareTo(b.Order) : CompareInTree(a.Object, b.Object);
    }

    internal override void Register(Host host, bool isOn)
    {
        if (isOn) host.Canvases.Add(this);
        else host.Canvases.Remove(this);
    }

    internal int LayerAround => Layer ?? Object.Parent?.FindAbove<DrawOrder>()?.LayerAround ?? 0;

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
