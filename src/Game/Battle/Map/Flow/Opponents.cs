/*
 * Start creates an AiCycleHandler per enemy owner and, if enabled, a CounterattackController, and
 * ties them all to one CompositeDisposable. The dictionary also holds the handlers by owner, so
 * that StopWhere can end one enemy's AI during the battle, while Dispose ends the rest.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Ai;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Levels;

namespace Skirmish.Battle.Map.Flow;

/// <summary>Runs the AI and the counterattacks of every enemy that starts with a building.</summary>
internal sealed class Opponents(MapBehaviour map, Pathfinding pathfinding, OwnersObserver ownersObserver) : IDisposable
{
    private readonly Dictionary<Owner, AiCycleHandler> aiCycleHandlers = [];
    private readonly CompositeDisposable disposables = [];

    /// <summary>Without AI settings, the enemies run only their scripted actions.</summary>
    public void Start(StartLevelData data, LevelScript script)
    {
        var players = PlayersSettings.Current;
        // The level's own settings win over those in the start data; default settings apply if
        // neither exists.
        var settings = script.CustomAiSettings ?? (data.AiSettingsParameter as AiSettingsParameter)?.AISettings
            ?? new AiSettings();
        var debugger = new AiHandlerDebugger(map, DataServiceFactory.DebugRepository).AddTo(disposables);
        var buildings = map.Buildings.Values.ToArray();
        var fortified = buildings.Where(building => building.IsFortified).ToArray();
        foreach (var owner in buildings.Select(building => building.Owner).Distinct())
        {
            if (owner == default || owner.Id == players.PlayerId || owner.Id == players.NeutralId) continue;
            aiCycleHandlers[owner] =
                new AiCycleHandler(settings, ownersObserver, map, pathfinding, script.ActionsOf(owner), owner, debugger)
                    .AddTo(disposables);
            if (data.IsCounterAttackEnable)
                disposables.Add(new CounterattackController(owner.Id, players.PlayerId, data.CounterAttackChance,
                    data.MinDistanceToCounterattack, data.MinDistanceBetweenBuildings, pathfinding, buildings, fortified));
        }
        debugger.AddDebugNumbersToReachable();
    }

    /// <summary>
    /// LevelBehaviour calls this before it forwards a kill or a change of owner. A stopped handler
    /// stays in the disposables and is disposed again at the end, so its Dispose must tolerate a
    /// second call.
    /// </summary>
    public void StopWhere(Func<Owner, bool> isOutOfGame)
    {
        // The array fixes the owners to stop before the loop changes the dictionary.
        foreach (var owner in aiCycleHandlers.Keys.Where(isOutOfGame).ToArray())
            if (aiCycleHandlers.Remove(owner, out var handler)) handler.Dispose();
    }

    public void Dispose() => disposables.Dispose();
}
