using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Views.Bonuses;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>The base of a drone. It can be collected again if the drone's squad dies on its way home.</summary>
public sealed class BuildingDefenderCollectableBonus : CollectableBonus
{
    public BuildingDefenderCollectableBonusView view = null!;
    public DefenderDrone defenderDrone = null!;

    public BuildingDefenderSettings Settings { get; private set; } = new(0, 0, 0, 0);
    public override bool CanCollect => defenderDrone.IsOnBase;

    public void Initialize(BuildingDefenderSettings settings) => Settings = settings;

    public override void OnCollect(Unit unit)
    {
        base.OnCollect(unit);
        view.OnCollect();
    }

    public override void Dispose() => defenderDrone.Dispose();

    protected override void OnCreated() => defenderDrone.Subscribe(_ => view.OnReset()).UntilDestroyed(this);

    // A drone that guards a building is no longer a child of its base.
    protected override void OnDestroyed() => defenderDrone.Object.Destroy();
}
