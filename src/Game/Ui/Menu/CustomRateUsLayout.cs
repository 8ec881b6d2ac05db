/*
 * Runs one rating request at a time. Initialize resets the panels and wires the buttons,
 * ChangeRate holds the chosen stars, and Rate either finishes or swaps the rating panel for the
 * consent panel. The buttons that close the layout go through Finish, and a layout disabled in
 * another way goes through OnDisabled; both end in Answer, where isAnswerPending lets only the
 * first call publish.
 */
using System.Reactive.Disposables;
using Skirmish.Data.Events;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher;
using Skirmish.Ui.Screens;
using static Skirmish.Data.TutorialStepsConstants;

namespace Skirmish.Ui.Menu;

/// <summary>Asks for a rating. Publishes one <see cref="CustomRateUsShown"/> per showing, however it is closed.</summary>
public sealed class CustomRateUsLayout : BaseLayout, IInitializableLayout<ShowCustomRateUsData>
{
    private const int MinStarsForStore = 4;
    private const double SecondsUntilLater = 2;

    public Button laterButton = null!, rateButton = null!, declineConsentButton = null!, applyConsentButton = null!;
    public ControlGroup rateParent = null!, consentParent = null!;
    public StarButtonWrapper[] stars = [];

    private readonly CompositeDisposable compositeDisposable = [];
    private int currentRate;
    private bool isAnswerPending;

    public void Initialize(ShowCustomRateUsData data, CommonUiData commonUiData)
    {
        // Clear, unlike Dispose, leaves the container usable. Without it a second showing would
        // run each click handler twice.
        compositeDisposable.Clear();
        isAnswerPending = true;
        Fade.In(rateParent).Complete();
        Fade.Out(consentParent, isDisable: true).Complete();
        laterButton.Object.SetActive(false);
        RealTime.Every(SecondsUntilLater).Take(1).Subscribe(_ => laterButton.Object.SetActive(true)).AddTo(compositeDisposable);
        ChangeRate(0);

        OnClick(laterButton, CloseRateUs);
        OnClick(rateButton, Rate);
        OnClick(declineConsentButton, DeclineConsent);
        OnClick(applyConsentButton, ApplyConsent);
        // Indexes start at 0, so the third star sets a rate of 3, which lights indexes 0 to 2.
        foreach (var (index, star) in stars.Index()) OnClick(star.Button, () => ChangeRate(index + 1));
        commonUiData.AnalyticFacade.TutorialStepsAnalytics.TrackStep(Steps.RATE_US_NAME, Numbers.RATE_US_NUMBER);

        void OnClick(Button button, Action handle) => button.OnClick.Subscribe(_ => handle()).AddTo(compositeDisposable);
    }

    protected override void OnDisabled() => Answer(0);

    private void ChangeRate(int rate)
    {
        currentRate = rate;
        foreach (var (index, star) in stars.Index()) star.Enabled.Object.SetActive(index < rate);
        rateButton.IsInteractable = rate > 0;
    }

    private void Rate()
    {
        // With a support page set, 3 stars lead to the consent panel and 4 go to the store.
        // Without one, 3 stars just get the thanks. Nothing is published on the way to the consent
        // panel, because both of its buttons finish with the same rate.
        if (currentRate < MinStarsForStore && GameSettings.Current.SupportUrl != "")
        {
            Fade.In(consentParent);
            Fade.Out(rateParent, isDisable: true);
            return;
        }
        if (currentRate >= MinStarsForStore) TarnWrapper.RateUsManager.OpenAndroidMarket();
        ExceptionMessageView.Message("rateus_thanks");
        Finish(currentRate);
    }

    private void CloseRateUs() => Finish(0);

    private void DeclineConsent() => Finish(currentRate);

    private void ApplyConsent()
    {
        Finish(currentRate);
        TarnWrapper.Common.OpenSupportPage();
    }

    private void Finish(int rate)
    {
        // The real rate must be published before hiding, since OnDisabled answers with 0 and would
        // otherwise come first.
        Answer(rate);
        Hide().Forget();
    }

    private void Answer(int rate)
    {
        // Also drops the clicks and the timer of the later button, so nothing reacts while the
        // layout hides.
        compositeDisposable.Clear();
        if (!isAnswerPending) return;
        isAnswerPending = false;
        Host.Current.Broker.Publish(new CustomRateUsShown(rate));
    }

    /// <param name="Enabled">The filled star, drawn over the empty one.</param>
    public sealed record StarButtonWrapper(Button Button, Image Enabled);
}
