using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>
/// The simulation of one battle between two squads. The same units, seed and ability uses at the same steps always give the same
/// battle. It needs no scene and may run on any thread.
/// </summary>
public sealed class EcsManager : IObservable<bool>
{
    private readonly EcsSharedData battle;
    private readonly UnitFactory unitsFactory;
    private readonly List<UnitWrapper> units = [];
    private readonly LevelSystem levelSystem;
    private readonly Subject<bool> isWin = new();
    private float unsimulatedTime;
    private bool canUpdate;

    /// <param name="log">Receives faults in the units' data.</param>
    /// <param name="listener">Publishes the changes of the entities.</param>
    public EcsManager(long seed, Log log, EcsListener? listener = null)
    {
        battle = new EcsSharedData(seed, log, listener);
        unitsFactory = new UnitFactory(battle);
        levelSystem = new LevelSystem(battle.World, units);
        foreach (var feature in FeatureContainer.Installers) feature.Install(battle);
        battle.Systems.Add(levelSystem);
    }

    /// <summary>What views show and play, published during a step.</summary>
    public IObservable<BattleEvent> Events => battle.Events;

    /// <summary>Whether the player has won; null while the battle goes on.</summary>
    public bool? Result => levelSystem.IsWin;

    /// <summary>The units of both sides in the order of their creation, dead ones included.</summary>
    public IReadOnlyList<UnitWrapper> Units => units;

    /// <summary>The player's units by their ids, dead ones included. Of two with the same id, only the later one.</summary>
    public IReadOnlyDictionary<string, UnitWrapper> PlayerUnits =>
        units.Where(unit => unit.Group == 0).GroupBy(unit => unit.Id).ToDictionary(same => same.Key, same => same.Last());

    /// <summary>Seconds of battle.</summary>
    public float Time => levelSystem.Steps * EcsSharedData.StepDuration;

    /// <summary>How far the time is between the last two steps, from 0 to 1. Poses are blended by it.</summary>
    public float StepProgress { get; private set; } = 1;

    internal World World => battle.World;

    /// <summary>Publishes once, after the last step, whether the player has won.</summary>
    public IDisposable Subscribe(IObserver<bool> observer) => isWin.Subscribe(observer);

    /// <summary>Places a unit. Its side faces the other one.</summary>
    /// <param name="group">0 for the player, 1 for the enemy.</param>
    public UnitWrapper CreateUnit(UpgradedUnitData unit, int group, Vector3 position)
    {
        if (units.Find(IsOnSameCell) is { } other)
            battle.Log.Error($"The units {other.Id} and {unit.Id} stand on the same cell.");
        if (Math.Abs(position.X) > BattleField.HalfSize.X || Math.Abs(position.Z) > BattleField.HalfSize.Y)
            battle.Log.Error($"The unit {unit.Id} stands outside the field.");
        var wrapper = new UnitWrapper(this, unit, group);
        unitsFactory.Create(wrapper, position);
        units.Add(wrapper);
        return wrapper;

        bool IsOnSameCell(UnitWrapper placed) =>
            placed.IsAlive && Vector3.Distance(placed.Pose.Position, position) < BattleField.CellSize;
    }

    /// <summary>Moves a unit to another place before the battle.</summary>
    public void UpdateUnit(UnitWrapper unit, Vector3 position)
    {
        ref var transform = ref World.GetPool<TransformComponent>().Get(unit.Entity.Id);
        transform = new TransformComponent(position, transform.Rotation);
    }

    /// <summary>Takes a unit off the field before the battle.</summary>
    public void DeleteUnit(UnitWrapper unit)
    {
        if (units.Remove(unit)) unitsFactory.Destroy(unit);
    }

    public void StartBattle() => canUpdate = levelSystem.IsWin == null;

    public void StopBattle() => canUpdate = false;

    /// <summary>Lets the units of a side use their active abilities as soon as they are ready. The enemy always does.</summary>
    public void SetAutoUse(int group, bool isAutoUse)
    {
        foreach (var unit in units)
            if (unit.Group == group)
                foreach (var ability in unit.Abilities) ability.SetAutoUse(isAutoUse);
    }

    /// <summary>Runs the steps of a frame.</summary>
    /// <param name="deltaTime">Seconds of game time, 0 in a pause.</param>
    public void Update(float deltaTime)
    {
        if (!canUpdate) return;
        unsimulatedTime += deltaTime;
        while (canUpdate && unsimulatedTime >= EcsSharedData.StepDuration)
        {
            unsimulatedTime -= EcsSharedData.StepDuration;
            Step();
        }
        StepProgress = canUpdate ? unsimulatedTime / EcsSharedData.StepDuration : 1;
    }

    /// <summary>Runs one step of 1/60 s. Returns false when the battle is decided.</summary>
    public bool Step()
    {
        if (levelSystem.IsWin != null) return false;
        foreach (var system in battle.Systems) system.Run();
        if (levelSystem.IsWin is not { } result) return true;
        canUpdate = false;
        foreach (var system in battle.Systems) system.Destroy();
        isWin.OnNext(result);
        return false;
    }

    /// <summary>Returns false when the projectile has arrived. The pose is blended between the last two steps.</summary>
    public bool TryGetProjectilePose(PackedEntity projectile, out Pose pose)
    {
        var isFlying = World.TryUnpack(projectile, out var entity);
        pose = isFlying ? World.GetPool<TransformComponent>().Get(entity).Blend(StepProgress) : default;
        return isFlying;
    }
}
