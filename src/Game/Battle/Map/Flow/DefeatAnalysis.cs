/*
 * Combines a snapshot of the map at the start with events counted during the battle. Start must
 * run before the first building changes hands, and the subscription it returns must stay alive
 * until the battle ends. GetReason then tests the reasons in a fixed order and returns the first
 * that fits. The counters are not reset, so each battle needs its own instance.
 */
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Data.Battles;
using Skirmish.Data.Levels;

namespace Skirmish.Battle.Map.Flow;

/// <summary>Finds the most likely reason of a defeat, for the advice on the defeat screen.</summary>
internal sealed class DefeatAnalysis(MapBehaviour map, UnitsObserver unitsObserver, IReadOnlyList<BossFactory> bosses)
{
    private const double SecondsForFirstCapture = 30;
    private const float OutnumberedRatio = 1.5f, BeatenBossPower = 0.3f;

    private readonly string playerId = PlayersSettings.Current.PlayerId;
    private readonly string neutralId = PlayersSettings.Current.NeutralId;
    private double startTime;
    private bool isOutnumbered, hasWeakNeutral, hasEarlyCapture;
    private int losses, lossesBehindArmy;

    /// <summary>
    /// Compares the combined power of all enemies with the player's. With 20 player power, enemies
    /// at 31 exceed the limit of 30, but enemies at exactly 30 do not. A neutral building is weak
    /// if its power is below the player's total, not that of a single building.
    /// </summary>
    public IDisposable Start(OwnersObserver ownersObserver)
    {
        startTime = GameTime.Now;
        var playerPower = SumPower(owner => owner == playerId);
        isOutnumbered = SumPower(owner => owner != playerId && owner != neutralId) > OutnumberedRatio * playerPower;
        hasWeakNeutral = map.Buildings.Values.Any(building =>
            building.Owner.Id == neutralId && building.Power.Value < playerPower);
        return ownersObserver.Subscribe(Count);
    }

    /// <summary>
    /// The order sets the priority. Undefended buildings need more than half of the losses: 2 of 3
    /// gives 4 &gt; 3 and fits, while 2 of 4 or no losses at all do not.
    /// </summary>
    public DefeatReason GetReason()
    {
        if (bosses.Any(IsAlmostBeaten)) return DefeatReason.BossAlmostBeaten;
        if (hasWeakNeutral && !hasEarlyCapture) return DefeatReason.SlowStart;
        if (lossesBehindArmy * 2 > losses) return DefeatReason.UndefendedBuildings;
        return isOutnumbered ? DefeatReason.Outnumbered : DefeatReason.Other;
    }

    /// <summary>
    /// Reads the boss's live unit, so ask for the reason before bosses are removed. A boss that
    /// started with 100 power counts at 30 or less, but not once it is dead.
    /// </summary>
    private static bool IsAlmostBeaten(BossFactory boss) =>
        boss.CreatedUnit is { IsAlive: true } unit && unit.Power.Value <= BeatenBossPower * boss.StartPower;

    private int SumPower(Func<string, bool> isIncluded) =>
        map.Buildings.Values.Where(building => isIncluded(building.Owner.Id)).Sum(building => building.Power.Value);

    /// <summary>
    /// A capture from any previous owner counts as early, up to and including 30 seconds. A loss is
    /// behind the army if the player has any unit on the map at that moment, wherever it is.
    /// </summary>
    private void Count(IOwnerChangedEventData change)
    {
        if (change.NewOwnerId == playerId) hasEarlyCapture |= GameTime.Now - startTime <= SecondsForFirstCapture;
        if (change.PreviousOwnerId != playerId) return;
        losses++;
        if (unitsObserver.Units.Any(unit => unit.Owner.Id == playerId)) lossesBehindArmy++;
    }
}
