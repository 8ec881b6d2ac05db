namespace Skirmish.Ui.Toolkit.Stateful.States;

/// <summary>
/// Breadth-first searches in the graph of a view's states. Each state is visited once, so cycles are harmless. A result is valid
/// until the next search.
/// </summary>
public static class NodesSearcher
{
    private static readonly HostLocal<List<StateReference>> result = new(() => []);

    /// <summary>The ancestors of a state, farthest first.</summary>
    public static List<StateReference> GetParents(StateReference state, StatefulComponent view)
    {
        var found = Start(state);
        for (var i = 0; i < found.Count; i++)
            foreach (var role in found[i].NodeData.ParentRoles) Add(found, view.FindState(role));
        found.RemoveAt(0);
        found.Reverse();
        return found;
    }

    public static List<StateReference> GetChildren(StateReference state, StatefulComponent view)
    {
        var found = Start(state);
        for (var i = 0; i < found.Count; i++)
            foreach (var child in view.States)
                if (child.NodeData.ParentRoles.Contains(found[i].Role)) Add(found, child);
        found.RemoveAt(0);
        return found;
    }

    private static List<StateReference> Start(StateReference state)
    {
        var found = result.Value;
        found.Clear();
        found.Add(state);
        return found;
    }

    private static void Add(List<StateReference> found, StateReference? state)
    {
        if (state is { Role: not 0 } && !found.Contains(state)) found.Add(state);
    }
}
