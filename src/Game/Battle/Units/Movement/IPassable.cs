namespace Skirmish.Battle.Units.Movement;

/// Where a unit may go.
public interface IPassable
{
    PassableType Type { get; }
    bool IsPassable(PassableArgs args);
}
