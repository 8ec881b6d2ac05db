namespace Skirmish.Battle.Units.Movement;

/// <summary>Allows every step. Used by air units.</summary>
public sealed class EmptyPassable : IPassable
{
    public PassableType Type => PassableType.Air;
    public bool IsPassable(PassableArgs args) => true;
}
