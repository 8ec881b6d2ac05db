namespace Skirmish.Battle.Units.Movement;

/// Flies over everything.
public sealed class EmptyPassable : IPassable
{
    public PassableType Type => PassableType.Air;
    public bool IsPassable(PassableArgs args) => true;
}
