/*
 * Keeps a countdown in step with the VIP subscription, and hides the badge when there is none.
 * Initialize starts hidden, subscribes to the subscription's changes and then refreshes once.
 * Later visibility comes from two sources, Refresh and the notification, and the latest one wins.
 */
using System.Reactive.Disposables;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Notifications;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Screens.Counters;

/// <summary>A badge with the remaining time of the VIP subscription.</summary>
public sealed class VipTimerView : Control, IDisposable
{
    public TimerView vipTimer = null!;

    private readonly CompositeDisposable disposables = [];

    public void Initialize(
        ISubscriptionService subscriptionService, IDatetimeService datetimeService, INotificationsService notificationsService)
    {
        // Clear, unlike the collection's own Dispose, leaves it usable, so Initialize can run
        // again.
        disposables.Clear();
        Object.SetActive(false);
        if (subscriptionService.GetVip() is not { } vip) return;

        notificationsService.Get(vip.Id).ChangeObservable.Subscribe(Object.SetActive).AddTo(disposables);
        vip.OnStartTimeChanged += Refresh;
        vip.OnDurationChanged += Refresh;
        disposables.Add(Disposable.Create(() =>
        {
            vip.OnStartTimeChanged -= Refresh;
            vip.OnDurationChanged -= Refresh;
        }));
        // Comes after subscribing, so HasDuration has the last word on the initial visibility.
        Refresh(vip);

        void Refresh(ISubscription subscription)
        {
            vipTimer.Initialize(subscription.GetEndTime(), datetimeService);
            Object.SetActive(subscriptionService.HasDuration(subscription.Id));
        }
    }

    public void Dispose() => disposables.Clear();

    protected override void OnDestroyed() => Dispose();
}
