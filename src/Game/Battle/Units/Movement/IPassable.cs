namespace Skirmish.Battle.Units.Movement;

/// <summary>A movement rule: decides which hexes a unit can enter.</summary>
public interface IPassable
{
    PassableType Type { get; }
    bool IsPassable(PassableArgs args);
}
