/*
 * Turns the showing of a battle screen into a StartData, and the EndLevel of its presenter into a
 * CompleteData or a LoseData. Both streams are merged, and the account level is read from the user
 * service when each record is made.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Emits the start and the end of each battle.</summary>
public sealed class AutoBattlerLevelObserver(IObservable<ShowPresenterData> shown, IUserService userService)
    : IObservable<AutoBattlerLevelObserver.Data>
{
    public IDisposable Subscribe(IObserver<Data> observer)
    {
        var battles = shown.Where(screen => screen.Presenter is CoreAutoBattlerPresenter);
        // Switch drops the EndLevel of the former battle when a new one is shown. If one presenter
        // served three battles and the subscriptions piled up instead, the third end would be
        // emitted three times.
        var ends = battles.Select(battle => ((CoreAutoBattlerPresenter)battle.Presenter).EndLevel).Switch();
        // A battle shown with another type of data fails the cast, which ends the merged stream
        // with an error.
        return ends.Select(GetEndData)
            .Merge(battles.Select(battle => GetStartData((CoreAutoBattlerPresenter.Data)battle.Data)))
            .Subscribe(observer);
    }

    private Data GetStartData(CoreAutoBattlerPresenter.Data battle) => new StartData(
        battle.LevelNumber, userService.Me().AccountLevelData.Level, Describe(battle.PlayerCombatPower, battle.PlayerUnits),
        Describe(battle.EnemyCombatPower, battle.EnemyUnits));

    private Data GetEndData(CoreAutoBattlerPresenter.EndLevelData end)
    {
        var (player, enemy) =
            (Describe(end.PlayerCombatPower, end.PlayerUnits), Describe(end.EnemyCombatPower, end.EnemyUnits));
        // Read anew, so it can differ from the level in the StartData of the same battle.
        var accountLevel = userService.Me().AccountLevelData.Level;
        // A battle left early arrives with IsWin false and therefore counts as a LoseData.
        return end.IsWin
            ? new CompleteData(end.LevelNumber, accountLevel, player, enemy)
            : new LoseData(end.LevelNumber, accountLevel, player, enemy);
    }

    /// <summary>
    /// Keeps the order of the units; an empty array gives an empty list.
    /// </summary>
    private static IAutoBattlerAnalytics.UnitsData Describe(int combatPower, UpgradedUnitData[] units) => new(
        combatPower, [.. units.Select(unit => new IAutoBattlerAnalytics.UnitData(unit.Id, unit.RareType, unit.Level))]);

    /// <summary>
    /// The derived records add no fields: their type alone tells AnalyticsInitializer which event
    /// to report.
    /// </summary>
    public abstract record Data(
        int LevelNumber, int AccountLevel, IAutoBattlerAnalytics.UnitsData Player, IAutoBattlerAnalytics.UnitsData Enemy);

    public sealed record StartData(
        int LevelNumber, int AccountLevel, IAutoBattlerAnalytics.UnitsData Player, IAutoBattlerAnalytics.UnitsData Enemy)
        : Data(LevelNumber, AccountLevel, Player, Enemy);

    public sealed record CompleteData(
        int LevelNumber, int AccountLevel, IAutoBattlerAnalytics.UnitsData Player, IAutoBattlerAnalytics.UnitsData Enemy)
        : Data(LevelNumber, AccountLevel, Player, Enemy);

    public sealed record LoseData(
        int LevelNumber, int AccountLevel, IAutoBattlerAnalytics.UnitsData Player, IAutoBattlerAnalytics.UnitsData Enemy)
        : Data(LevelNumber, AccountLevel, Player, Enemy);
}
