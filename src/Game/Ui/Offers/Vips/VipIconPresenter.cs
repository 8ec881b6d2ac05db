/*
 * Puts a VIP button into a container of another screen and opens the popup of the VIP activity on
 * a click. Show looks for an active VIP activity, resets the presenter, subscribes to the VIP
 * notification and calls UpdateVipButton, which creates, shows or removes the button. Notification
 * changes and the closing of the popup both end in OnHasVipChanged.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Presenters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Notifications;
using Skirmish.Offers.Vips;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Offers.Vips;

/// <summary>Shows a button that opens the VIP popup in another screen, while the player has no VIP time.</summary>
public sealed class VipIconPresenter(
    ISubscriptionService subscriptionService, ILocalizationManager localizationManager, UiController uiController,
    INotificationsService notificationsService, IActivitiesServiceExtended activitiesService) : IPresenter<VipIconPresenter.Data>
{
    /// <summary>
    /// Cleared rather than disposed, because a disposed CompositeDisposable would at once dispose
    /// what a later Show adds.
    /// </summary>
    private readonly CompositeDisposable vipUpdateDisposable = [];
    private IVipActivity activity = null!;
    private VipOfferButton? button;
    private Transform? currentTransform;

    public Task Show(Data data)
    {
        var found = activitiesService.Activities.Values.OfType<IVipActivity>().FirstOrDefault();
        if (found == null || !activitiesService.ActiveActivities.ContainsKey(found.Id)) return Task.CompletedTask;
        Dispose();
        if (subscriptionService.GetVip() is not { } vip) return Task.CompletedTask;

        activity = found;
        currentTransform = data.Container;
        notificationsService.Get(vip.Id).ChangeObservable.Subscribe(OnHasVipChanged).AddTo(vipUpdateDisposable);
        UpdateVipButton();
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        // The screen that holds the button may have destroyed it already, hence the check.
        if (button?.Object is { } instance && instance.IsAlive())
        {
            instance.SetActive(false);
            instance.Destroy();
        }
        (button, currentTransform) = (null, null);
        vipUpdateDisposable.Clear();
    }

    private void UpdateVipButton()
    {
        // Null after Dispose, which can run while the popup is still open; the late call from
        // HandleVipButtonClick then does nothing.
        if (currentTransform?.Object is not { } container) return;
        if (subscriptionService.HasVip() || !container.IsAlive()) Dispose();
        else if (button != null) button.Object.SetActive(true);
        else
        {
            button = Host.Current.Assets.Get<VipOfferButton>("VipButton").Instantiate(container);
            button.Initialize(new(localizationManager.GetLocalizedString(Constants.Localization.VIP_OFFER_BUTTON_TEXT)));
            button.OfferButtonClicked.Subscribe(_ => HandleVipButtonClick().Forget()).AddTo(vipUpdateDisposable);
        }
    }

    private void OnHasVipChanged(bool hasVip)
    {
        // Only hides the button. The subscriptions stay, so a later false shows the same button
        // again, whereas Dispose would end them.
        if (hasVip) button?.Object.SetActive(false);
        else UpdateVipButton();
    }

    private async Task HandleVipButtonClick()
    {
        var data = ShowActivityLayoutData.FromMainButton(activity);
        if (await uiController.LoadLayoutAsync(activity.LayoutPath!, data) is { } popup) await popup.CloseToTask();
        OnHasVipChanged(subscriptionService.HasVip());
    }

    public sealed record Data(Transform Container) : IPresenterData;
}
