namespace Skirmish.Battle.Units.Movement;

/// Goes where all of its rules allow it; the first one says how it gets about.
public sealed class CompositePassable(params IPassable[] passable) : IPassable
{
    public PassableType Type => passable[0].Type;
    public bool IsPassable(PassableArgs args) => Array.TrueForAll(passable, rule => rule.IsPassable(args));
}
