namespace Skirmish.Battle.Units.Effects;

/// <summary>An effect that is updated every frame while active.</summary>
public interface IUpdateableUnitEffect
{
    void Update();
}
