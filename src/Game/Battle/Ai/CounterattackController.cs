/*
 * Watches the unit factories of the given buildings for player units heading for the enemy's
 * buildings, and may answer with an attack on the building they came from. Each such unit starts
 * its own wait, which first drops excluded and too close buildings, then lasts until the unit is
 * near or gone, and finally checks the situation again before the random roll. Subscriptions and
 * the cancellation source share one composite, so disposal stops new waits and cancels pending
 * ones.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;

namespace Skirmish.Battle.Ai;

/// <summary>
/// When a player's squad approaches a building of one enemy, that building may send its own squad to the squad's source.
/// </summary>
public sealed class CounterattackController : IDisposable
{
    private readonly string enemyId;
    private readonly float chance, minDistanceToAttack, minDistanceBetweenBuildings;
    private readonly Pathfinding pathfinding;
    private readonly IReadOnlyList<Building> exceptBuildings;
    private readonly CompositeDisposable compositeDisposable = [];

    public CounterattackController(
        string enemyId, string playerId, float chance, float minDistanceToAttack, float minDistanceBetweenBuildings,
        Pathfinding pathfinding, IEnumerable<Building> buildings, IReadOnlyList<Building> exceptBuildings)
    {
        this.enemyId = enemyId;
        this.chance = chance;
        this.pathfinding = pathfinding;
        this.exceptBuildings = exceptBuildings;
        this.minDistanceToAttack = minDistanceToAttack;
        this.minDistanceBetweenBuildings = minDistanceBetweenBuildings;
        var token = new CancellationDisposable().AddTo(compositeDisposable).Token;
        foreach (var building in buildings)
            ((IObservable<Unit>)building.unitFactory)
                .Where(unit => unit.Owner.Id == playerId && unit.Target?.GetOwner().Id == enemyId)
                .Subscribe(unit => WaitAttack(unit.Target!, building, unit, token).Forget())
                .AddTo(compositeDisposable);
    }

    public void Dispose() => compositeDisposable.Dispose();

    private async Task WaitAttack(
        IReachableObstacle enemyBuilding, IReachableObstacle playerBuilding, Unit unit, CancellationToken token)
    {
        var (enemy, player) = (enemyBuilding.GetTransform(), playerBuilding.GetTransform());
        if (exceptBuildings.Contains(enemyBuilding)) return;
        // Measured between the two buildings, not from the unit. With a minimum of 5, a distance
        // of exactly 5 gives no counterattack.
        if (Vector3.Distance(enemy.Position, player.Position) <= minDistanceBetweenBuildings) return;
        var route = $"{player.Object.Name}->{enemy.Object.Name}";
        Host.Current.Log.Info($"[Counterattack] Wait counterattack: {route}");

        // Must be read before the wait: a unit object that is alive under another spawn id is no
        // longer the one that set out, and IsGone tells them apart by this value.
        var spawnId = unit.SpawnId;
        if (!IsWaitOver()) await Frames.Until(IsWaitOver, token);
        // The wait also ends when the unit is gone, so that case is sorted out here. Meanwhile the
        // building may have changed owner or become unable to attack, so both are checked only
        // now.
        if (IsGone() || !enemyBuilding.CanAttack || enemyBuilding.GetOwner().Id != enemyId) return;
        // The path is tested first, so a random number is drawn only when an attack is possible.
        // With a chance of 0.3, a draw of 0.2 attacks and 0.7 does not.
        if (!pathfinding.TryGetPath(enemyBuilding, playerBuilding, out _) || Host.Current.Random.Value > chance) return;
        Host.Current.Log.Info($"[Counterattack] Counterattack: {route}");
        enemyBuilding.TryAttack(playerBuilding, pathfinding);

        bool IsGone() => !unit.IsAlive || unit.SpawnId != spawnId;
        bool IsWaitOver() => IsGone() || Vector3.Distance(unit.Transform.Position, enemy.Position) <= minDistanceToAttack;
    }
}
