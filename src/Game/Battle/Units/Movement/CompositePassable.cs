namespace Skirmish.Battle.Units.Movement;

/// <summary>Allows a step only if all rules allow it. The first rule determines <see cref="Type"/>.</summary>
public sealed class CompositePassable(params IPassable[] passable) : IPassable
{
    public PassableType Type => passable[0].Type;
    public bool IsPassable(PassableArgs args)
    {
        foreach (var rule in passable)
            if (!rule.IsPassable(args)) return false;
        return true;
    }
}
