namespace Skirmish.AutoBattle.Simulation;

/// <summary>Creates the systems of one feature.</summary>
public abstract class BaseFeatureInstaller
{
    /// <summary>Adds the systems in the order in which they run.</summary>
    public abstract Task Install(EcsSystems systems);
}
