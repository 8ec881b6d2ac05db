/*
 * Collects the roots of changed layout trees and recomputes the sizes and positions below them.
 * Mark climbs from a changed control to the topmost connected layout and queues it, with MarkedBy
 * as the sign that it is waiting. Rebuild works through the queue, while RebuildNow handles one
 * tree at once. Both take each axis through Measure, from the leaves up, and then Arrange, from
 * the root down.
 */
namespace Skirmish.Engine.Canvas;

/// Rebuilds what was marked, once a frame. Steady screens cost nothing.
internal sealed class Layouts
{
    // A layout that keeps changing its own conditions goes on with the next frame.
    private const int MostRounds = 8;

    private readonly List<RectTransform> marked = [];
    private bool isRebuilding;

    public void Mark(RectTransform rect)
    {
        if (FindRoot(rect) is not { } root || root.MarkedBy == this) return;
        root.MarkedBy = this;
        marked.Add(root);
    }

    /// A size that a rebuild sets is one that it goes on to use.
    public void MarkResized(RectTransform rect)
    {
        // Without this check, the sizes set by Arrange would queue the same tree again.
        if (!isRebuilding) Mark(rect);
    }

    public void Rebuild()
    {
        for (var round = 0; marked.Count > 0 && round < MostRounds; round++)
        {
            // Outer roots go first: rebuilding one unmarks its whole subtree, so a nested root
            // later in the list is skipped. Roots marked meanwhile land behind count and wait for
            // the next round.
            marked.Sort(static (a, b) => a.Object.Depth.CompareTo(b.Object.Depth));
            for (int i = 0, count = marked.Count; i < count; i++)
                if (marked[i] is { MarkedBy: not null } root && root.Object.IsAlive() && root.Object.IsActive) TryRebuild(root);
                else marked[i].MarkedBy = null;
            marked.RemoveAll(static rect => rect.MarkedBy == null);
        }
    }

    public void RebuildNow(RectTransform rect)
    {
        var root = FindRoot(rect) ?? rect;
        // The topmost waiting ancestor is rebuilt instead, since it may still change the space
        // this control gets.
        for (var above = root.Object.Parent; above != null; above = above.Parent)
            if (above.Transform is RectTransform { MarkedBy: not null } waiting) root = waiting;
        Rebuild(root);
    }

    // One broken layout leaves the other pages and the game as they are.
    private void TryRebuild(RectTransform root)
    {
        try { Rebuild(root); }
        catch (Exception error) { Host.Current.Log.Exception(error, $"{root.Object.Path} cannot be laid out"); }
    }

    private void Rebuild(RectTransform root)
    {
        // Restored at the end, so that a nested RebuildNow does not clear the flag of the rebuild
        // around it.
        var wasRebuilding = isRebuilding;
        isRebuilding = true;
        try
        {
            // Comes first, so that marks set during the rebuild survive it, and a root that throws
            // is not retried until marked again.
            Unmark(root.Object);
            // Horizontal must go first, because MeasureAll collects a group's children only on
            // that axis.
            for (var axis = Axis.Horizontal; axis <= Axis.Vertical; axis++)
            {
                Measure(root.Object, axis);
                Arrange(root.Object, axis);
            }
        }
        finally { isRebuilding = wasRebuilding; }
    }

    private static void Unmark(SceneObject sceneObject)
    {
        if (sceneObject.Transform is RectTransform rect) rect.MarkedBy = null;
        foreach (var child in sceneObject.ChildList) Unmark(child);
    }

    private static void Measure(SceneObject sceneObject, Axis axis)
    {
        foreach (var child in sceneObject.ChildList)
            if (TakesPart(child)) Measure(child, axis);
        foreach (var component in sceneObject.ComponentList)
            if (component is LayoutGroup { IsEnabled: true } group) group.MeasureAll(axis);
    }

    private static void Arrange(SceneObject sceneObject, Axis axis)
    {
        // Fitters run before groups, which read the control's Size to place their children.
        foreach (var component in sceneObject.ComponentList)
            if (component is FitsContent { IsEnabled: true } fitter) fitter.Arrange(axis);
        foreach (var component in sceneObject.ComponentList)
            if (component is LayoutGroup { IsEnabled: true } group) group.Arrange(axis);
        foreach (var child in sceneObject.ChildList)
            if (TakesPart(child)) Arrange(child, axis);
    }

    private static bool TakesPart(SceneObject child) => child is { IsActiveItself: true, IsDoomed: false };

    /// The highest control whose layout a change in this one can reach, if there is any layout.
    private static RectTransform? FindRoot(RectTransform rect)
    {
        var root = HasLayout(rect.Object) ? rect : null;
        // With group A holding group B holding a plain label, a change in the label yields A. The
        // first parent without an enabled group ends the climb.
        for (var above = rect.Object.Parent; above?.Transform is RectTransform parent && HasGroup(above); above = above.Parent)
            root = parent;
        return root;
    }

    private static bool HasLayout(SceneObject sceneObject)
    {
        // The "or" belongs to the pattern, so IsEnabled is required of both types.
        foreach (var component in sceneObject.ComponentList)
            if (component is LayoutGroup or FitsContent && component.IsEnabled) return true;
        return false;
    }

    private static bool HasGroup(SceneObject sceneObject) => sceneObject.Get<LayoutGroup>() is { IsEnabled: true };
}
