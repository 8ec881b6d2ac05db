using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Views;
using Skirmish.Data.Units;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>
/// Runs battles between two squads, one after another. The same units, seed and ability uses at the same steps always give the
/// same battle. Without a scene, it may run on any thread.
/// </summary>
public sealed class EcsManager : Component, IObservable<bool>, IDisposable
{
    private const float SmallestDistance = 0.5f;

    public EcsSharedData sharedData = null!;
    public FeatureContainer container = null!;

    /// <summary>Creates the units with their views; null for a battle without views.</summary>
    public UnitsContainer? unitsContainer;

    private readonly List<UnitWrapper> units = [];
    private readonly Subject<bool> isWin = new();
    private CompositeDisposable disposable = [];
    private ReactiveDictionary<string, UnitWrapper> playerUnits = new();
    private ISystem[] allSystems = [];
    private UnitFactory unitsFactory = null!;
    private LevelSystem levelSystem = null!;
    private float unsimulatedTime;
    private bool canUpdate;

    public EcsManager()
    {
    }

    /// <summary>Prepares a battle without views.</summary>
    /// <param name="log">Receives faults in the units' data.</param>
    public EcsManager(long seed, Log log)
    {
        sharedData = new EcsSharedData(seed, log);
        container = new FeatureContainer();
        // All features are ready at once.
        Initialize(new EcsListener()).GetAwaiter().GetResult();
    }

    public World World { get; private set; } = null!;
    public EcsSystems Systems { get; private set; } = null!;

    /// <summary>What happens to the units, published during a step.</summary>
    public IObservable<BattleEvent> Events => sharedData.Events;

    /// <summary>Whether the player has won; null while the battle goes on.</summary>
    public bool? Result { get; private set; }

    /// <inheritdoc cref="LevelSystem.IsTimeOver"/>
    public bool IsTimeOver => levelSystem.IsTimeOver;

    /// <summary>The units of both sides in the order of their creation, dead ones included.</summary>
    public IReadOnlyList<UnitWrapper> Units => units;

    /// <summary>The player's units by their ids, dead ones included. Of two with the same id, only the later one.</summary>
    public IReadOnlyDictionary<string, UnitWrapper> PlayerUnits => playerUnits;

    /// <summary>Seconds of battle.</summary>
    public float Time => levelSystem.Steps * EcsSharedData.StepDuration;

    /// <summary>Removes the previous battle and prepares an empty field.</summary>
    /// <param name="listener">Publishes the changes of the entities.</param>
    public async Task Initialize(EcsListener listener)
    {
        Dispose();
        (disposable, playerUnits, Result, unsimulatedTime) = ([], new ReactiveDictionary<string, UnitWrapper>(), null, 0);
        World = new World();
        Systems = new EcsSystems(World, sharedData);
        unitsFactory = new UnitFactory(World);
        World.AddEventListener(listener);
        foreach (var installer in container.Installers) await installer.Install(Systems);
        levelSystem = new LevelSystem(Systems);
        Systems.Add(levelSystem);
        allSystems = Systems.GetAllSystems();
        disposable.Add(levelSystem.Select(winner => winner.Value == 0).Subscribe(Complete));
    }

    /// <summary>Publishes once, after the last step, whether the player has won.</summary>
    public IDisposable Subscribe(IObserver<bool> observer) => isWin.Subscribe(observer);

    public void StartBattle() => canUpdate = Result == null;

    public void StopBattle() => canUpdate = false;

    /// <summary>Places a unit. Its side faces the other one.</summary>
    /// <param name="group">0 for the player, 1 for the enemy.</param>
    public UnitWrapper CreateUnit(UpgradedUnitData unit, int group, Vector3 position)
    {
        if (units.Find(IsOnSameCell) is { } other)
            sharedData.Log.Error($"The units {other.Id} and {unit.Id} stand on the same cell.");
        if (Math.Abs(position.X) > -sharedData.StartPosition.X || Math.Abs(position.Z) > -sharedData.StartPosition.Z)
            sharedData.Log.Error($"The unit {unit.Id} stands outside the field.");
        if (!(unit.AutoBattlerParameters.Health?.Value > 0))
            sharedData.Log.Error($"The unit {unit.Id} has no health for the auto-battle.");
        if (unit.AutoBattlerBody.Muzzles.Length == 0)
            sharedData.Log.Error($"The unit {unit.Id} cannot fire, because it has no muzzles.");
        unit = unit with { AutoBattlerAbilities = [.. unit.AutoBattlerAbilities.Where(IsValid)] };
        return CreateUnit(unitsContainer?.Load(unit, group, position) ?? UnitBehaviour.Create(unit, group, position));

        bool IsOnSameCell(UnitWrapper placed) =>
            placed.IsAlive && Vector3.Distance(placed.Pose.Position, position) < SmallestDistance;

        bool IsValid(IAutoBattlerAbility ability)
        {
            if (ability is not AbilityWrapper wrapper || AbilityRules.FindFault(wrapper.Ability) is not { } fault) return true;
            sharedData.Log.Error($"The ability \"{wrapper.IconId}\" of {unit.Id} is ignored: {fault}");
            return false;
        }
    }

    /// <summary>Places a unit, which stands at the position of its object.</summary>
    public UnitWrapper CreateUnit(UnitBehaviour unit)
    {
        var wrapper = unitsFactory.Create(unit.GetComponent<EntityBehaviour>()!, unit.Abilities);
        units.Add(wrapper);
        if (wrapper.Group == 0) playerUnits[unit.Id] = wrapper;
        unit.GetComponent<UnitViewContainer>()?.View.Initialize(wrapper);
        FindSystem<AbilitySystem>()?.ApplyConstantViewEffect(wrapper.EntityBehaviour.AbilityEntities);
        return wrapper;
    }

    /// <summary>Moves a unit to another place before the battle.</summary>
    public void UpdateUnit(UnitWrapper unit, Vector3 position)
    {
        unit.Behaviour.Transform.Position = position;
        UpdateUnit(unit.Behaviour);
    }

    /// <summary>Moves a unit to the position of its object before the battle.</summary>
    public void UpdateUnit(UnitBehaviour unit) => unit.GetComponent<EntityBehaviour>()!.UpdatePosition(World);

    /// <inheritdoc cref="DeleteUnit(UnitBehaviour)"/>
    public void DeleteUnit(UnitWrapper unit)
    {
        DeleteUnit(unit.Behaviour);
        if (unit.Behaviour.Object.Scene != null) unit.Behaviour.Object.Destroy();
    }

    /// <summary>Takes a unit off the field before the battle.</summary>
    public void DeleteUnit(UnitBehaviour? unit)
    {
        if (unit?.GetComponent<EntityBehaviour>() is not { } entityBehaviour) return;
        if (units.Find(placed => placed.Behaviour == unit) is not { } wrapper) return;
        units.Remove(wrapper);
        wrapper.KeepPose();
        unitsFactory.Destroy(entityBehaviour);
        FindSystem<AbilityViewObjectsLifeTimeSystem>()?.Run();
        FindSystem<AbilitySystem>()?.DeleteConstantViewEffect(entityBehaviour.AbilityEntities);
        if (playerUnits.TryGetValue(unit.Id, out var listed) && listed == wrapper) playerUnits.Remove(unit.Id);
    }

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
        World.StepProgress = canUpdate ? unsimulatedTime / EcsSharedData.StepDuration : 1;
    }

    /// <summary>Runs one step of 1/60 s. Returns false when the battle is decided.</summary>
    public bool Step()
    {
        if (Result == null) Systems.Run();
        return Result == null;
    }

    /// <summary>Removes the battle.</summary>
    public void Dispose()
    {
        canUpdate = false;
        disposable.Dispose();
        if (World is not { IsDestroyed: false }) return;
        Systems.Destroy();
        World.Destroy();
        units.Clear();
        unitsContainer?.UnloadUnits();
        // Collects the objects of this battle now, so that the next one does not pause for it.
        GC.Collect();
    }

    protected override void OnUpdate() => Update(GameTime.Delta);

    protected override void OnDestroyed() => Dispose();

    private T? FindSystem<T>() where T : class, ISystem => allSystems.OfType<T>().FirstOrDefault();

    private void Complete(bool hasWon)
    {
        canUpdate = false;
        Result = hasWon;
        isWin.OnNext(hasWon);
    }
}
