/*
 * Joins an untyped interface, which lets processors of different bonuses share one table, to a
 * typed one that processors are written against. The typed interface implements the untyped
 * members itself by casting the bonus and calling the version for T. A processor therefore has to
 * supply only TryCollect.
 */
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>Applies the effect of one type of bonus.</summary>
public interface ICollectableBonusProcessor
{
    Type CollectableBonusType { get; }
    bool CanCollect(ICollectable bonus);
    void TryCollect(ICollectable bonus, Unit unit);
    void TryReachDestination(ICollectable bonus, IOccupied occupied);
}

public interface ICollectableBonusProcessor<in T> : ICollectableBonusProcessor where T : class, ICollectable
{
    Type ICollectableBonusProcessor.CollectableBonusType => typeof(T);

    bool CanCollect(T bonus) => bonus.CanCollect;
    void TryCollect(T bonus, Unit unit);

    /// <summary>
    /// Does nothing by default, for bonuses whose effect is complete at collection.
    /// </summary>
    void TryReachDestination(T bonus, IOccupied occupied)
    {
    }

    bool ICollectableBonusProcessor.CanCollect(ICollectable bonus) => CanCollect(Cast(bonus));
    void ICollectableBonusProcessor.TryCollect(ICollectable bonus, Unit unit) => TryCollect(Cast(bonus), unit);

    void ICollectableBonusProcessor.TryReachDestination(ICollectable bonus, IOccupied occupied) =>
        TryReachDestination(Cast(bonus), occupied);

    /// <summary>
    /// Throws for null as well as for a bonus of another type.
    /// </summary>
    private static T Cast(ICollectable bonus) =>
        bonus as T ?? throw new ArgumentException($"CollectableBonus {bonus} is not of type {typeof(T)}");
}
