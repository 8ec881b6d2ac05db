using Skirmish.AdsAnalytics.Features;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Emits the start and the end of each battle.</summary>
public sealed class AutoBattlerLevelObserver(IObservable<ShowPresenterData> shown, IUserService userService)
    : IObservable<AutoBattlerLevelObserver.Data>
{
    public enum LevelEventType { Start, Complete, Lose }

    public IDisposable Subscribe(IObserver<Data> observer)
    {
        var battles = shown.Where(screen => screen.Presenter is CoreAutoBattlerPresenter);
        var ends = battles.Select(battle => ((CoreAutoBattlerPresenter)battle.Presenter).EndLevel).Switch();
        return ends.Select(GetEndData)
            .Merge(battles.Select(battle => GetStartData((CoreAutoBattlerPresenter.Data)battle.Data)))
            .Subscribe(observer);
    }

    private Data GetStartData(CoreAutoBattlerPresenter.Data battle) => new(
        LevelEventType.Start, battle.LevelNumber, userService.Me().AccountLevelData.Level,
        Describe(battle.PlayerCombatPower, battle.PlayerUnits), Describe(battle.EnemyCombatPower, battle.EnemyUnits));

    private Data GetEndData(CoreAutoBattlerPresenter.EndLevelData end) => new(
        end.IsWin ? LevelEventType.Complete : LevelEventType.Lose, end.LevelNumber, userService.Me().AccountLevelData.Level,
        Describe(end.PlayerCombatPower, end.PlayerUnits), Describe(end.EnemyCombatPower, end.EnemyUnits));

    private static IAutoBattlerAnalytics.UnitsData Describe(int combatPower, UpgradedUnitData[] units) => new(
        combatPower, [.. units.Select(unit => new IAutoBattlerAnalytics.UnitData(unit.Id, unit.RareType, unit.Level))]);

    public sealed record Data(
        LevelEventType Type, int LevelNumber, int AccountLevel, IAutoBattlerAnalytics.UnitsData Player,
        IAutoBattlerAnalytics.UnitsData Enemy);
}
