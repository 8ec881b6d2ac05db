using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// The tiles of a map and the steps between them, for the search of ways.
internal sealed class RouteNetwork
{
    private readonly Dictionary<Hex, Place> places = [];

    /// Each tile comes with what stands on it, each connector as its two tiles, each ramp as its lower tile and the step up.
    public RouteNetwork(
        IEnumerable<(Hex Hex, BaseHexEntity? Thing)> tiles,
        IReadOnlyCollection<(Hex First, Hex Second)> connectors,
        IReadOnlyDictionary<Hex, Hex> ramps)
    {
        foreach (var (hex, thing) in tiles) places.Add(hex, new Place(hex, thing, places.Count));
        foreach (var place in places.Values)
            foreach (var hex in place.Hex.Neighbours())
                if (places.TryGetValue(hex, out var next) && IsOpen(place.Hex, hex, ramps)) place.Neighbours.Add(next);
        foreach (var (first, second) in connectors) places[first].Connected.Add(places[second]);
        foreach (var (first, second) in connectors) places[second].Connected.Add(places[first]);
    }

    /// Asks about each step to a neighbour; nothing bars the way over bridges and ramps. Without a way the route is empty.
    public Hex[] FindCheapestPath(Hex from, Hex to, StepRule isPassable)
    {
        var search = new Search(places[from], places[to], places.Count);
        while (search.Advance() is { } current)
        {
            if (current.Hex == to) return search.RouteTo(current);
            foreach (var next in current.Neighbours) search.Reach(next, current, isPassable);
            foreach (var next in current.Connected) search.Reach(next, current);
        }
        return [];
    }

    // A ramp's lower tile has one neighbour that it is entered from, and left to: the one straight behind it.
    private static bool IsOpen(Hex from, Hex to, IReadOnlyDictionary<Hex, Hex> ramps) =>
        (!ramps.TryGetValue(to, out var up) || to.Subtract(from) == up)
        && (!ramps.TryGetValue(from, out up) || from.Subtract(to) == up);

    private sealed record Place(Hex Hex, BaseHexEntity? Thing, int Index)
    {
        public List<Place> Neighbours { get; } = [];
        public List<Place> Connected { get; } = [];
    }

    private readonly record struct Candidate(Place Place, int Priority) : IComparable<Candidate>
    {
        public int CompareTo(Candidate other) => Priority.CompareTo(other.Priority);
    }

    /// What one search knows so far.
    private sealed class Search
    {
        private readonly Place start, goal;
        private readonly Place?[] cameFrom;
        private readonly int[] knownCheapest;
        private readonly PriorityQueue<Candidate> open;

        public Search(Place start, Place goal, int size)
        {
            (this.start, this.goal) = (start, goal);
            (cameFrom, knownCheapest, open) = (new Place?[size], new int[size], new PriorityQueue<Candidate>(size));
            Array.Fill(knownCheapest, int.MaxValue);
            knownCheapest[start.Index] = 0;
            open.Push(new Candidate(start, 0));
        }

        public Place? Advance() => open.Count > 0 ? open.Pop().Place : null;

        public void Reach(Place next, Place from, StepRule? isPassable = null)
        {
            var cost = knownCheapest[from.Index] + from.Hex.Distance(next.Hex);
            if (cost >= knownCheapest[next.Index]) return;
            if (isPassable != null && !isPassable(next.Thing, next.Hex, from.Hex.Height)) return;
            (knownCheapest[next.Index], cameFrom[next.Index]) = (cost, from);
            open.Push(new Candidate(next, cost + next.Hex.Distance(goal.Hex)));
        }

        public Hex[] RouteTo(Place place)
        {
            var route = new List<Hex>();
            for (var step = place; step != start; step = cameFrom[step.Index]!) route.Add(step.Hex);
            route.Add(start.Hex);
            route.Reverse();
            return [.. route];
        }
    }
}
