/*
 * Maps the type of each presenter shown to a fixed name and merges the names into one stream. A
 * presenter of another type yields nothing. The result screen has two names, chosen by the outcome
 * in its data.
 */
using Skirmish.Framework.Presenters;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Emits the analytics name of each screen of the mode that opens.</summary>
public sealed class AutoBattlerScreenObserver(IObservable<ShowPresenterData> shown) : IObservable<string>
{
    public IDisposable Subscribe(IObserver<string> observer)
    {
        var results = shown.Where(OfType<ResultAutoBattlerPresenter>);
        return Observable.Merge(
            shown.Where(OfType<AutoBattlerPreviewPresenter>).Select(_ => "main_screen"),
            shown.Where(OfType<MainAutoBattlerPresenter>).Select(_ => "deploy_screen"),
            shown.Where(OfType<CoreAutoBattlerPresenter>).Select(_ => "battle_screen"),
            results.Where(screen => IsWin(screen.Data)).Select(_ => "win_screen"),
            results.Where(screen => !IsWin(screen.Data)).Select(_ => "lose_screen"),
            shown.Where(OfType<IdleIncomePresenter>).Select(_ => "patrol_screen")).Subscribe(observer);
    }

    private static bool OfType<T>(ShowPresenterData screen) => screen.Presenter is T;

    /// <summary>
    /// Data of another type throws inside the filter, which ends the whole merged stream with an
    /// error, not just the names of the result screen.
    /// </summary>
    private static bool IsWin(IPresenterData? data) => data is ResultAutoBattlerPresenter.Data result
        ? result.IsWin
        : throw new ArgumentException($"Incorrect data type: {data}");
}
