using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>What the systems of one battle share.</summary>
internal sealed class EcsSharedData(long seed, Log log, EcsListener? listener)
{
    /// <summary>Seconds of game time per step.</summary>
    public const float StepDuration = 1f / 60;

    public World World { get; } = new(listener);
    public BattleEvents Events { get; } = new();
    public RandomSource Random { get; } = new(seed);
    public Log Log => log;

    /// <summary>In the order in which they run.</summary>
    public List<ISystem> Systems { get; } = [];

    public UnitWrapper GetUnit(int entity) => World.GetPool<UnitComponent>().Get(entity).Wrapper;
}

/// <summary>One rule of the battle. All systems run once per step, in the order of <see cref="FeatureContainer"/>.</summary>
internal interface ISystem
{
    void Run() { }

    /// <summary>Called once, when the battle is decided.</summary>
    void Destroy() { }
}
