/*
 * Finds a processor by the runtime type of a bonus and forwards its collection and its collector's
 * arrival. The constructor fills the table once, and a type without an entry throws at its first
 * event.
 */
using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>Routes the events of bonuses to the processor of their exact type.</summary>
public sealed class CollectableBonusService
{
    private readonly Dictionary<Type, ICollectableBonusProcessor> processors = [];

    public CollectableBonusService(params IEnumerable<ICollectableBonusProcessor> processors)
    {
        // The first processor of a type stays and later ones are ignored, so duplicates do not
        // throw.
        foreach (var processor in processors) this.processors.TryAdd(processor.CollectableBonusType, processor);
    }

    public bool CanCollect(ICollectable bonus) => ProcessorFor(bonus).CanCollect(bonus);

    public void Collect(BonusCollectedData data)
    {
        if (CanCollect(data.CollectableBonus)) ProcessorFor(data.CollectableBonus).TryCollect(data.CollectableBonus, data.Unit);
    }

    /// <summary>
    /// CanCollect is not asked here: a drone that has left its base answers false, yet must still
    /// hear of the arrival.
    /// </summary>
    public void OnOwnerDestinationReach(OwnerDestinationReachData data) =>
        ProcessorFor(data.CollectableBonus).TryReachDestination(data.CollectableBonus, data.Occupied);

    private ICollectableBonusProcessor ProcessorFor(ICollectable bonus) =>
        processors.GetValueOrDefault(bonus.GetType())
            ?? throw new InvalidOperationException($"No processor for {bonus.GetType()}");
}
