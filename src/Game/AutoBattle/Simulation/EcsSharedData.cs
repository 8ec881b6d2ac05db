namespace Skirmish.AutoBattle.Simulation;

/// <summary>What the systems of one battle share.</summary>
/// <param name="log">Receives faults in the units' data.</param>
public sealed class EcsSharedData(long seed, Log log)
{
    /// <summary>Seconds of game time per step.</summary>
    public const float StepDuration = 1f / 60;

    /// <summary>The corner of the field with the smallest coordinates. The field is centred on the origin.</summary>
    public Vector3 StartPosition { get; init; } = new(-6, 0, -8);

    /// <summary>The only random number generator of the simulation, so that battles are deterministic.</summary>
    public RandomSource Random { get; } = new(seed);

    public Log Log => log;
    internal BattleEvents Events { get; } = new();
}
