/*
 * Connects the observers of the mode to the analytics calls. Initialize subscribes to all of them
 * and keeps the subscriptions in one disposable, which Dispose ends together. Openings and starts
 * are reported once, screens and battles each time they occur.
 */
using System.Reactive.Disposables;
using Skirmish.AdsAnalytics.Features;
using Skirmish.AutoBattle;
using Skirmish.Data.Users;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Startup;
using static Skirmish.Ui.AutoBattle.Analytics.AutoBattlerLevelObserver;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Reports the mode's opening, screens and battles to the analytics.</summary>
public sealed class AnalyticsInitializer(
    IPresentersService presentersService, IAutoBattlerAnalytics analytics, IAutoBattlerService autoBattlerService,
    IUserService userService) : IInitializable, IDisposable
{
    private readonly CompositeDisposable disposable = [];

    public void Initialize()
    {
        new AutoBattlerAvailableObserver(autoBattlerService).Take(1).Subscribe(_ => analytics.Available()).AddTo(disposable);
        // The observer emits for each battle shown, so Take(1) is what limits the report to the
        // first one.
        new AutoBattlerStartObserver(presentersService).Take(1).Subscribe(_ => analytics.Started()).AddTo(disposable);
        new AutoBattlerScreenObserver(presentersService).Subscribe(analytics.OpenLayout).AddTo(disposable);
        new AutoBattlerLevelObserver(presentersService, userService).Subscribe(ReportBattle).AddTo(disposable);
    }

    public void Dispose() => disposable.Dispose();

    private void ReportBattle(AutoBattlerLevelObserver.Data battle)
    {
        // The type of the record picks the call, as all three share one signature. The last case
        // stands for LoseData, so a new kind of Data would be reported as a loss until it gets its
        // own case.
        Action<int, int, IAutoBattlerAnalytics.UnitsData, IAutoBattlerAnalytics.UnitsData> report = battle switch
        {
            StartData => analytics.StartBattle,
            CompleteData => analytics.CompleteBattle,
            _ => analytics.LoseBattle,
        };
        report(battle.LevelNumber, battle.AccountLevel, battle.Player, battle.Enemy);
    }
}
