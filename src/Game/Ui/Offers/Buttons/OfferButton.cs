/*
 * Connects an offer activity to its menu button. GetSources turns the active offers into sources,
 * and when a column runs one, the template is instantiated, rendered and then initialized with the
 * activity. Initialize subscribes to the offer's removal, starts the timer and hands over to the
 * subclass's RenderInternal. The activity's times also serve SideColumns, which uses them to
 * choose the buttons to drop from a full column.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Economy.Presentation;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Common;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Offers.Buttons;

/// <summary>The menu button of an offer activity. It opens the screen at the activity's layout path.</summary>
public abstract class OfferButton : MainButton
{
    public TimerView? timerView;

    protected IProfitUtil profitUtil = null!;

    private readonly CompositeDisposable compositeDisposable = [];
    private IOfferActivity offerActivity = null!;

    /// <summary>
    /// An activity without an end time counts as permanent and is among the first to be dropped
    /// from a full column.
    /// </summary>
    public override bool IsPermanentOffer => offerActivity.EndTime() == null;

    /// <summary>One source for each active offer that has a template "MenuButtons/{file name of its button path}".</summary>
    public static IEnumerable<SideButtonSource> GetSources(IServicesContainer services)
    {
        // The file name alone makes the key: "Some/Folder/Sale.prefab" gives "MenuButtons/Sale".
        // An activity without such a template is skipped without an error.
        var actives = services.Get<IOffersServiceAdapter>().Actives;
        return
            from activity in actives.Values
            let key = $"MenuButtons/{Path.GetFileNameWithoutExtension(activity.MainButtonPath)}"
            where Host.Current.Assets.Contains(key)
            let ended = actives.Removed.Where(removed => removed.Key == activity.Id).Select(_ => System.Reactive.Unit.Default)
            select SideButtonSource.FromTemplate<OfferButton>(activity.Id, key, (button, ui) =>
            {
                button.Render(ui);
                button.Initialize(activity, services.Get<IProfitUtil>(), ended);
            });
    }

    /// <summary>Call <see cref="MainButton.Render"/> first.</summary>
    public void Initialize(
        IOfferActivity offerActivity, IProfitUtil profitUtil, IObservable<System.Reactive.Unit> disableObservable)
    {
        (this.offerActivity, this.profitUtil) = (offerActivity, profitUtil);
        // Ends the subscription to the previous activity, whose removal would otherwise hide a
        // button that now shows another one.
        compositeDisposable.Clear();
        disableObservable.Subscribe(_ =>
        {
            // Also ends this very subscription, so the button reacts to the removal once.
            compositeDisposable.Clear();
            Object.SetActive(false);
        }).AddTo(compositeDisposable).UntilDestroyed(this);
        timerView?.Initialize(offerActivity.EndTime(), commonUiData.DatetimeService);
        // Comes last because subclasses may rely on profitUtil, as SpecialOfferButton does.
        RenderInternal(offerActivity, commonUiData);
    }

    public void SendShownAnalytics() => commonUiData.AnalyticFacade.Offers
        .TrackIapOfferShown(offerActivity.Offer.Id, Constants.EventPlacements.MAIN_BUTTON_SHOW_OFFER, isForceOpen: false);

    /// <summary>
    /// Without a start time the offer sorts as the oldest, so it is dropped before others of the
    /// same permanence.
    /// </summary>
    public override DateTime GetStartTime() => offerActivity.StartTime() ?? DateTime.MinValue;

    public override void Dispose()
    {
        base.Dispose();
        // Clear rather than Dispose, so that a later Initialize can still add subscriptions. A
        // disposed container would end them at once.
        compositeDisposable.Clear();
    }

    protected override void Click() => commonUiData.UiController
        .LoadLayoutAsync(offerActivity.LayoutPath!, ShowActivityLayoutData.FromMainButton(offerActivity)).Forget();

    protected abstract void RenderInternal(IOfferActivity activity, CommonUiData commonUiData);
}
