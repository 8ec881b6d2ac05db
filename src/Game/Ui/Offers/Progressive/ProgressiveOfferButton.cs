/*
 * Puts a button for a progressive offer into the menu and keeps its timer and claim marker
 * current. GetSources describes the button for an active offer, and its callback calls Render and
 * then Initialize, which relies on the shared UI data. From then on the button listens to the
 * offers service: it hides itself when its activity is removed and updates the marker on each
 * notification. A click opens the offer's screen.
 */
using System.Reactive.Disposables;
using Skirmish.Offers.Progressive;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Offers.Progressive;

public sealed class ProgressiveOfferButton : MainButton
{
    public TimerView timerView = null!;
    public Control notification = null!;

    private readonly CompositeDisposable compositeDisposable = [];
    private IProgressiveOfferActivity activity = null!;

    /// <summary>
    /// Take(1) yields at most one button, even when several progressive offers are active, and none
    /// when there are none.
    /// </summary>
    public static IEnumerable<SideButtonSource> GetSources(IServicesContainer services) =>
        services.Get<IProgressiveOffersService>().Active.Values.Take(1).Select(activity =>
            SideButtonSource.FromTemplate<ProgressiveOfferButton>(
                activity.Id, "MenuButtons/ProgressiveOfferButton", (button, ui) =>
                {
                    button.Render(ui);
                    button.Initialize(activity);
                }));

    /// <summary>Call <see cref="MainButton.Render"/> first.</summary>
    public void Initialize(IProgressiveOfferActivity activity)
    {
        this.activity = activity;
        var service = commonUiData.Services.Get<IProgressiveOffersService>();
        // Clear drops the subscriptions of an earlier activity but leaves the container usable, so
        // Initialize can be called again without doubled handlers.
        compositeDisposable.Clear();
        service.Active.Removed.Where(removed => removed.Key == activity.Id).Subscribe(_ => Object.SetActive(false))
            .AddTo(compositeDisposable).UntilDestroyed(this);
        service.Subscribe(_ => RefreshMarker()).AddTo(compositeDisposable).UntilDestroyed(this);
        timerView.Initialize(activity.EndTime(), commonUiData.DatetimeService);
        RefreshMarker();

        void RefreshMarker() => notification.Object.SetActive(service.CanClaimAny(activity.Id));
    }

    /// <summary>
    /// An activity without a start time counts as started at the earliest possible date.
    /// </summary>
    public override DateTime GetStartTime() => activity.StartTime() ?? DateTime.MinValue;

    protected override void Click() => commonUiData.UiController
        .LoadLayout<ProgressiveOfferLayout, ShowActivityLayoutData>(ShowActivityLayoutData.FromMainButton(activity));
}
