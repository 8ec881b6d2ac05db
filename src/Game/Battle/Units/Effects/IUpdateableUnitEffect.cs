namespace Skirmish.Battle.Units.Effects;

/// Does something each frame while it is on a unit.
public interface IUpdateableUnitEffect
{
    void Update();
}
