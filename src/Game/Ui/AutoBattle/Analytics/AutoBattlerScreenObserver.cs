using Skirmish.Framework.Presenters;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Emits the analytics name of each screen of the mode that opens.</summary>
public sealed class AutoBattlerScreenObserver(IObservable<ShowPresenterData> shown) : IObservable<string>
{
    public IDisposable Subscribe(IObserver<string> observer) => shown.Select(GetName).OfType<string>().Subscribe(observer);

    private static string? GetName(ShowPresenterData screen) => screen switch
    {
        { Presenter: AutoBattlerPreviewPresenter } => "main_screen",
        { Presenter: MainAutoBattlerPresenter } => "deploy_screen",
        { Presenter: CoreAutoBattlerPresenter } => "battle_screen",
        { Data: ResultAutoBattlerPresenter.Data { IsWin: true } } => "win_screen",
        { Data: ResultAutoBattlerPresenter.Data } => "lose_screen",
        { Presenter: IdleIncomePresenter } => "patrol_screen",
        _ => null,
    };
}
