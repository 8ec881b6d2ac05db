using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>What the systems of one battle share.</summary>
internal sealed class BattleContext(long seed, Log log)
{
    /// <summary>Seconds of game time per step.</summary>
    public const float StepDuration = 1f / 60;

    public World World { get; } = new();
    public BattleEvents Events { get; } = new();
    public RandomSource Random { get; } = new(seed);
    public Log Log => log;

    public EffectRequestHandler Effects => field ??= new EffectRequestHandler(World);

    public UnitWrapper GetUnit(int entity) => World.GetPool<UnitComponent>().Get(entity).Wrapper;
}

/// <summary>One rule of the battle. All systems run once per step, in the order of <see cref="EcsManager"/>.</summary>
internal interface ISystem
{
    void Run();
}
