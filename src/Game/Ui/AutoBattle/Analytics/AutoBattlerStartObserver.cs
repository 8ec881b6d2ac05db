/*
 * Turns each showing of CoreAutoBattlerPresenter into a signal without data; AnalyticsInitializer
 * takes only the first one.
 */
using System.Reactive;
using Skirmish.Framework.Presenters;

namespace Skirmish.Ui.AutoBattle.Analytics;

/// <summary>Emits when a battle starts.</summary>
public sealed class AutoBattlerStartObserver(IObservable<ShowPresenterData> shown) : IObservable<Unit>
{
    public IDisposable Subscribe(IObserver<Unit> observer) =>
        shown.Where(screen => screen.Presenter is CoreAutoBattlerPresenter).Select(_ => Unit.Default).Subscribe(observer);
}
