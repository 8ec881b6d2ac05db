namespace Skirmish.Ui.Toolkit.Stateful.States;

/// <summary>Breadth-first searches in the graph of a view's states. Each state is visited once, so cycles are harmless.</summary>
public static class NodesSearcher
{
    /// <summary>The ancestors of a state, farthest first.</summary>
    public static IReadOnlyList<StateReference> GetParents(StateReference state, StatefulComponent view)
    {
        var parents = Search(state, child => child.NodeData.ParentRoles.Select(view.FindState));
        parents.Reverse();
        return parents;
    }

    public static IReadOnlyList<StateReference> GetChildren(StateReference state, StatefulComponent view) =>
        Search(state, parent => view.States.Where(child => child.NodeData.ParentRoles.Contains(parent.Role)));

    private static List<StateReference> Search(StateReference start, Func<StateReference, IEnumerable<StateReference?>> next)
    {
        List<StateReference> found = [start];
        for (var i = 0; i < found.Count; i++)
            foreach (var state in next(found[i]))
                if (state is { Role: not 0 } && !found.Contains(state)) found.Add(state);
        found.RemoveAt(0);
        return found;
    }
}
