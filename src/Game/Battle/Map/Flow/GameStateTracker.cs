using System.Reactive.Disposables;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Data.Battles;
using static Skirmish.Battle.Map.LevelBehaviour;

namespace Skirmish.Battle.Map.Flow;

/// <summary>Decides who is still in the battle and when it is over, and publishes the owners' shares of the map.</summary>
internal sealed class GameStateTracker(
    MapBehaviour map, OwnersObserver ownersObserver, UnitsObserver unitsObserver, IReadOnlyList<BossFactory> bosses)
{
    private readonly PlayersSettings players = PlayersSettings.Current;

    public GameStateData Shares { get; private set; }

    /// <summary>Calls <paramref name="onEnd"/> with true for a win and false for a loss.</summary>
    public IDisposable Watch(Action<bool> onEnd)
    {
        return new CompositeDisposable(
            ownersObserver.Subscribe(_ =>
            {
                Check();
                PublishShares();
            }),
            unitsObserver.Subscribe<int>(_ => Check()),
            // A boss without a route counts as created, but adds no squad that would cause a check.
            Frames.Watch(HasPendingBoss).Skip(1).Subscribe(_ => Check()));

        void Check()
        {
            if (GetGameState() is not GameState.Battle and var state) onEnd(state == GameState.Win);
        }
    }

    public GameState GetGameState()
    {
        var player = new Owner(players.PlayerId);
        if (CountBuildings(player) == map.Buildings.Count && unitsObserver.Units.All(unit => unit.Owner == player))
            return HasPendingBoss() ? GameState.Battle : GameState.Win;
        return HasForces(player) ? GameState.Battle : GameState.Lose;
    }

    public bool IsOutOfGame(Owner owner) => !HasForces(owner) && !bosses.Any(boss => boss.Owner == owner && !boss.IsCreated);

    /// <summary>A share is the owner's fraction of the buildings that are not neutral.</summary>
    public void PublishShares()
    {
        var sides = ownersObserver.Owners.Where(side => side.Key.Id != players.NeutralId).ToArray();
        float total = Math.Max(sides.Sum(side => side.Value.Count), 1);
        Shares = new GameStateData(sides.ToDictionary(side => side.Key.Id, side => side.Value.Count / total));
        Host.Current.Broker.Publish(Shares);
    }

    private bool HasForces(Owner owner) => CountBuildings(owner) > 0 || unitsObserver.Units.Any(unit => unit.Owner == owner);
    private int CountBuildings(Owner owner) => ownersObserver.Owners.GetValueOrDefault(owner)?.Count ?? 0;

    // A plain loop, because it runs every frame.
    private bool HasPendingBoss()
    {
        for (var i = 0; i < bosses.Count; i++)
            if (!bosses[i].IsCreated) return true;
        return false;
    }
}
