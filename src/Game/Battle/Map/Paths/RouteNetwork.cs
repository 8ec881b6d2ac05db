using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>The map as a graph for A* search.</summary>
internal sealed class RouteNetwork
{
    private readonly Dictionary<Hex, Node> nodes = [];
    private readonly Search search;

    /// <summary>
    /// Takes the tiles with their entities, the connectors as tile pairs, and the ramps as a map from lower tile to uphill
    /// offset.
    /// </summary>
    public RouteNetwork(
        IEnumerable<(Hex Hex, BaseHexEntity? Entity)> tiles,
        IReadOnlyCollection<(Hex First, Hex Second)> connectors,
        IReadOnlyDictionary<Hex, Hex> ramps)
    {
        foreach (var (hex, entity) in tiles) nodes.Add(hex, new Node(hex, entity, nodes.Count));
        search = new Search(nodes);
        foreach (var node in nodes.Values)
            foreach (var hex in node.Hex.Neighbours())
                if (nodes.TryGetValue(hex, out var next) && RampsAllowStep(node.Hex, hex, ramps)) node.Neighbours.Add(next);
        foreach (var (first, second) in connectors) nodes[first].Connected.Add(nodes[second]);
        foreach (var (first, second) in connectors) nodes[second].Connected.Add(nodes[first]);
    }

    /// <summary>
    /// Returns the cheapest path, or an empty array. The rule applies to steps between neighbours; bridges and ramps are always
    /// passable.
    /// </summary>
    public Hex[] FindCheapestPathBetweenPoints(Hex from, Hex to, StepRule isPassable)
    {
        search.Begin(nodes[from], nodes[to]);
        while (search.PopBest() is { } current)
        {
            if (current.Hex == to) return search.BuildPath(current);
            foreach (var next in current.Neighbours) search.Relax(next, current, isPassable);
            foreach (var next in current.Connected) search.Relax(next, current);
        }
        return [];
    }

    /// <summary>
    /// Searches the whole map once and returns the number of hexes, both ends included, on the cheapest path to any hex; 0 means
    /// no path. A hex that only <paramref name="canEndOn"/> allows can end a path but not be crossed.
    /// </summary>
    public Func<Hex, int> FindPathLengths(Hex from, StepRule canCross, StepRule canEndOn)
    {
        var (crossed, ended) = (new (int Cost, int Hexes)[nodes.Count], new (int Cost, int Hexes)[nodes.Count]);
        crossed[nodes[from].Index] = (0, 1);
        var open = new Queue<Node>([nodes[from]]);
        while (open.TryDequeue(out var current))
        {
            var nextCost = crossed[current.Index].Cost + 1;
            foreach (var next in current.Neighbours)
                if (crossed[next.Index] is var known && (known.Hexes == 0 || nextCost < known.Cost))
                    Step(current, next, cost: 1, isConnector: false);
            foreach (var next in current.Connected) Step(current, next, current.Hex.Distance(next.Hex), isConnector: true);
        }
        return hex => nodes[hex].Index is var i && IsCheaper(ended[i], crossed[i]) ? ended[i].Hexes : crossed[i].Hexes;

        void Step(Node current, Node next, int cost, bool isConnector)
        {
            var path = (crossed[current.Index].Cost + cost, crossed[current.Index].Hexes + 1);
            if (!IsCheaper(path, crossed[next.Index])) return;
            if (isConnector || canCross(next.Entity, next.Hex, current.Hex.Height))
            {
                crossed[next.Index] = path;
                open.Enqueue(next);
            }
            else if (IsCheaper(path, ended[next.Index]) && canEndOn(next.Entity, next.Hex, current.Hex.Height))
                ended[next.Index] = path;
        }

        static bool IsCheaper((int Cost, int Hexes) path, (int Cost, int Hexes) known) =>
            path.Hexes > 0 && (known.Hexes == 0 || path.Cost < known.Cost);
    }

    // A ramp's lower tile connects to only one neighbour: the one directly behind the ramp.
    private static bool RampsAllowStep(Hex from, Hex to, IReadOnlyDictionary<Hex, Hex> ramps) =>
        (!ramps.TryGetValue(to, out var up) || to.Subtract(from) == up)
        && (!ramps.TryGetValue(from, out up) || from.Subtract(to) == up);

    private sealed record Node(Hex Hex, BaseHexEntity? Entity, int Index)
    {
        public List<Node> Neighbours { get; } = [];
        public List<Node> Connected { get; } = [];
    }

    /// <summary>The state of an A* search. All searches share its buffers, so a step rule must not start another one.</summary>
    private sealed class Search(Dictionary<Hex, Node> nodes)
    {
        private readonly Node?[] cameFrom = new Node?[nodes.Count];
        private readonly int[] knownCheapest = new int[nodes.Count];
        private readonly PriorityQueue<HexPriorityData> open = new(nodes.Count, new HexPriorityComparer());
        private Node start = null!, goal = null!;

        public void Begin(Node from, Node to)
        {
            (start, goal) = (from, to);
            open.Clear();
            Array.Fill(knownCheapest, int.MaxValue);
            knownCheapest[start.Index] = 0;
            open.Push(new HexPriorityData(start.Hex, 0));
        }

        public Node? PopBest()
        {
            if (open.Count == 0) return null;
            var best = nodes[open.Top.Hex];
            open.Pop();
            return best;
        }

        public void Relax(Node next, Node from, StepRule? isPassable = null)
        {
            var cost = knownCheapest[from.Index] + from.Hex.Distance(next.Hex);
            if (cost >= knownCheapest[next.Index]) return;
            if (isPassable != null && !isPassable(next.Entity, next.Hex, from.Hex.Height)) return;
            (knownCheapest[next.Index], cameFrom[next.Index]) = (cost, from);
            open.Push(new HexPriorityData(next.Hex, cost + Pathfinding.GetDistanceBetween(next.Hex, goal.Hex)));
        }

        public Hex[] BuildPath(Node node)
        {
            var path = new List<Hex>();
            for (var step = node; step != start; step = cameFrom[step.Index]!) path.Add(step.Hex);
            path.Add(start.Hex);
            path.Reverse();
            return [.. path];
        }
    }
}
