/*
 * Collects the topmost control of each changed layout and rebuilds those trees in Rebuild. A
 * control's DirtyQueue field tells whether it is waiting, so marking it twice adds it once. Each
 * pass lays out the waiting roots first and then publishes the queued sizes, whose handlers may
 * dirty layouts again and so cause another pass. Within a tree, widths are measured and arranged
 * completely before heights.
 */
namespace Skirmish.Engine.Canvas.Layout;

/// <summary>Rebuilds dirty layouts once a frame. Unchanged screens cost nothing.</summary>
internal sealed class LayoutQueue
{
    // A layout that keeps invalidating itself continues in the next frame.
    private const int MaxPasses = 8;

    /// <summary>
    /// An entry whose DirtyQueue is null has been dealt with and is removed at the end of the pass.
    /// </summary>
    private readonly List<RectTransform> dirtyRoots = [];
    private readonly Queue<RectTransform> resized = new();
    private bool isRebuilding;

    public void MarkDirty(RectTransform rect)
    {
        if (FindRoot(rect) is not { } root || root.DirtyQueue == this) return;
        root.DirtyQueue = this;
        dirtyRoots.Add(root);
    }

    /// <summary>Ignored during a rebuild, which already accounts for the sizes it sets.</summary>
    public void MarkResized(RectTransform rect)
    {
        if (!isRebuilding) MarkDirty(rect);
    }

    public void PublishSizeLater(RectTransform rect) => resized.Enqueue(rect);

    public void Rebuild()
    {
        for (var pass = 0; dirtyRoots.Count + resized.Count > 0 && pass < MaxPasses; pass++)
        {
            // Outer roots come first: rebuilding one clears the marks of the roots inside it,
            // which are then skipped instead of being laid out twice.
            dirtyRoots.Sort(static (a, b) => a.Object.Depth.CompareTo(b.Object.Depth));
            // The count is fixed up front, so roots added during this pass wait for the next one.
            // Destroyed or inactive roots only lose their mark, which lets them be queued again
            // later.
            for (int i = 0, count = dirtyRoots.Count; i < count; i++)
                if (dirtyRoots[i] is { DirtyQueue: not null } root && root.Object.IsAlive() && root.Object.IsActive)
                    TryRebuild(root);
                else dirtyRoots[i].DirtyQueue = null;
            dirtyRoots.RemoveAll(static rect => rect.DirtyQueue == null);
            // Takes only the sizes queued so far; those that handlers add are left for the next
            // pass.
            for (var count = resized.Count; count > 0; count--) PublishSize(resized.Dequeue());
        }
    }

    public void RebuildNow(RectTransform rect)
    {
        // Starts from the outermost dirty ancestor, since a pending change above could still alter
        // this control's size. Without any layout around it, the control itself is the root.
        // Exceptions reach the caller here, and resize handlers still wait for Rebuild.
        var root = FindRoot(rect) ?? rect;
        for (var ancestor = root.Object.Parent; ancestor != null; ancestor = ancestor.Parent)
            if (ancestor.Transform is RectTransform { DirtyQueue: not null } dirtyAncestor) root = dirtyAncestor;
        Rebuild(root);
    }

    private static void PublishSize(RectTransform rect)
    {
        if (!rect.Object.IsAlive()) return;
        try { rect.PublishSize(); }
        catch (Exception error) { Host.Current.Log.Exception(error, $"A resize handler of {rect.Object.Path} failed"); }
    }

    // An exception in one layout must not stop the others or the frame.
    private void TryRebuild(RectTransform root)
    {
        try { Rebuild(root); }
        catch (Exception error) { Host.Current.Log.Exception(error, $"{root.Object.Path} cannot be laid out"); }
    }

    private void Rebuild(RectTransform root)
    {
        // Restores the earlier value instead of false, because RebuildNow may be called in the
        // middle of another rebuild.
        var wasRebuilding = isRebuilding;
        isRebuilding = true;
        try
        {
            // Comes before the layout work, so that a mark set meanwhile survives into the next
            // pass and a layout that throws isn't retried until it is marked again.
            ClearDirty(root.Object);
            for (var axis = Axis.Horizontal; axis <= Axis.Vertical; axis++)
            {
                Measure(root.Object, axis);
                Arrange(root.Object, axis);
            }
        }
        finally { isRebuilding = wasRebuilding; }
    }

    private static void ClearDirty(SceneObject sceneObject)
    {
        if (sceneObject.Transform is RectTransform rect) rect.DirtyQueue = null;
        foreach (var child in sceneObject.ChildList) ClearDirty(child);
    }

    /// <summary>
    /// Children go first, because a group computes its size from theirs.
    /// </summary>
    private static void Measure(SceneObject sceneObject, Axis axis)
    {
        foreach (var child in sceneObject.ChildList)
            if (IsLaidOut(child)) Measure(child, axis);
        foreach (var component in sceneObject.ComponentList)
            if (component is LayoutGroup { IsEnabled: true } group) group.UpdateLayoutSize(axis);
    }

    /// <summary>
    /// Works from the top down: the fitter settles the control's own size, the group then divides
    /// it among the children, and only then can they arrange their content.
    /// </summary>
    private static void Arrange(SceneObject sceneObject, Axis axis)
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is ContentFitter { IsEnabled: true } fitter) fitter.Arrange(axis);
        foreach (var component in sceneObject.ComponentList)
            if (component is LayoutGroup { IsEnabled: true } group) group.Arrange(axis);
        foreach (var child in sceneObject.ChildList)
            if (IsLaidOut(child)) Arrange(child, axis);
    }

    private static bool IsLaidOut(SceneObject child) => child is { IsActiveSelf: true, IsPendingDestroy: false };

    /// <summary>Returns the topmost control whose layout depends on this one, or null if no layout does.</summary>
    private static RectTransform? FindRoot(RectTransform rect)
    {
        // Climbs only while the parent has an enabled group. A parent with just a ContentFitter
        // ends the climb, as does one without any layout, even if there are groups further up.
        var root = HasLayout(rect.Object) ? rect : null;
        for (var next = rect.Parent; next is RectTransform parent && HasGroup(parent.Object); next = parent.Parent)
            root = parent;
        return root;
    }

    private static bool HasLayout(SceneObject sceneObject)
    {
        // The pattern joins both types before && applies, so a disabled group doesn't count
        // either.
        foreach (var component in sceneObject.ComponentList)
            if (component is LayoutGroup or ContentFitter && component.IsEnabled) return true;
        return false;
    }

    private static bool HasGroup(SceneObject sceneObject) => sceneObject.GetComponent<LayoutGroup>() is { IsEnabled: true };
}
