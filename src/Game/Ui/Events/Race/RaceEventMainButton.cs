/*
 * Shows the race on a main menu button and opens the race screen, or the welcome screen if the
 * stage has not started. GetSources offers the button only when there is a race; Initialize then
 * subscribes to it and loads the texts. Race and stage events call Refreshed, which works out the
 * shown place and passes it to Refresh to choose text, badge, timer and effects.
 * PlayOnShowNotification separately animates the progress gained. Unsubscribe ends the link when
 * the race is deactivated, the button is destroyed or Initialize runs again.
 */
using Skirmish.Events.Race;
using Skirmish.Events.Race.Stages;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Race;

/// <summary>The race's button in the main menu: the state of the stage, the player's place and the latest gain.</summary>
public sealed class RaceEventMainButton : MainButton
{
    private const float PunchStrength = 0.15f, PunchSeconds = 0.35f;

    public StatefulComponent view = null!;
    public TimerView timerView = null!;
    public BaseTweenerBehaviour completeBounceTween = null!, completeButtonBounceTween = null!, buttonViewBounce = null!;
    public Particles completeFx = null!, bounceFx = null!;
    public Sprite mainIconFirstPlaceBackSprite = null!, mainIconSecondPlaceBackSprite = null!,
        mainIconThirdPlaceBackSprite = null!;
    public Control buttonView = null!, notificationImage = null!;
    public ControlGroup notificationCanvasGroup = null!;
    public Label notificationText = null!;

    /// <summary>In page units.</summary>
    public float jumpToButtonPower = 1, moveUpDistance = 0.35f;

    public float jumpDuration = 0.5f, moveUpDuration = 0.5f, fadeDuration = 0.25f, beforeStartAnimationDelay = 0.8f;

    private string openString = "", claimString = "", loseString = "";
    private IRaceEvent? raceEvent;
    private IRaceEventNotificationHandler notificationHandler = null!;

    private RaceEventStageProcessor Stage => raceEvent!.CurrentStage;

    public static IEnumerable<SideButtonSource> GetSources(
        IServicesContainer services, IRaceEventNotificationHandler notificationHandler)
    {
        // Without a race the menu gets no button from here.
        if (services.Get<IRaceEventService>().RaceEvent is not { } race) yield break;
        yield return SideButtonSource.FromTemplate<RaceEventMainButton>(race.Id, "MenuButtons/RaceEventMainButton",
            (button, ui) =>
        {
            button.Render(ui);
            button.Initialize(race, ui.LocalizationManager, notificationHandler);
        });
    }

    public void Initialize(
        IRaceEvent raceEvent, ILocalizationManager localizationManager, IRaceEventNotificationHandler notificationHandler)
    {
        // Runs while the field still holds the previous race; otherwise its handlers would stay
        // attached.
        Unsubscribe();
        (this.raceEvent, this.notificationHandler) = (raceEvent, notificationHandler);
        notificationCanvasGroup.Object.SetActive(false);
        raceEvent.StageChanged += Refreshed;
        raceEvent.Deactivated += OnDeactivated;
        Stage.Refreshed += Refreshed;
        openString = localizationManager.GetLocalizedString(RE_BUTTON_OPEN);
        loseString = localizationManager.GetLocalizedString(RE_BUTTON_LOSE);
        claimString = localizationManager.GetLocalizedString(RE_BUTTON_CLAIM);
        timerView.Initialize(raceEvent.EndActivityTime, commonUiData.DatetimeService);
        Refreshed();
    }

    public void Refreshed()
    {
        // A player who finishes after the time limit ties with the winner, but has lost.
        var bestPlace = Stage is { IsCompleted: true, IsWonStage: false } ? 2 : 1;
        // A late finisher in place 1 becomes Max(1, 2) = 2 and so gets the lose text; a winner
        // stays at Max(1, 1) = 1.
        Refresh(Math.Max(Stage.PlayerPlace, bestPlace), Stage.IsStarted, Stage.IsCompleted);
    }

    /// <summary>
    /// Only a completed stage with place 1 counts as won. Before the start the button carries the
    /// open text, while the stage runs the timer is shown instead of the open object, and after
    /// completion the text is the claim or the lose one.
    /// </summary>
    public void Refresh(int playerPlace, bool isStarted, bool isCompleted)
    {
        var (isRunning, isWon) = (isStarted && !isCompleted, isCompleted && playerPlace == 1);
        view.GetObject(ObjectRole.Open).Object.SetActive(!isRunning);
        view.SetText(TextRole.Start, isWon ? claimString : isCompleted ? loseString : openString);
        timerView.SetActive(isRunning);

        var badge = view.GetImage(ImageRole.Background).Image;
        badge.Object.SetActive(isStarted);
        // Places from 3 on share the last picture; the text below still gives the exact place.
        badge.Sprite = playerPlace switch
        {
            1 => mainIconFirstPlaceBackSprite,
            2 => mainIconSecondPlaceBackSprite,
            _ => mainIconThirdPlaceBackSprite,
        };
        view.SetText(TextRole.PlaceText, playerPlace);

        SetPlaying(completeButtonBounceTween, !isRunning);
        SetPlaying(completeBounceTween, isWon);
        // Set as well as played, so the effect also starts when its object is enabled later.
        completeFx.PlaysOnEnable = isWon;
        if (isWon) completeFx.Play();
        else completeFx.Stop();
    }

    public void ToggleActive(bool isActive) => Object.SetActive(isActive);

    public override DateTime GetStartTime() => raceEvent!.StartActivityTime;

    public override void PlayOnShowNotification()
    {
        if (!IsActive) return;
        // The handler must get the current progress first, since the gain is asked from it next.
        notificationHandler.Update(raceEvent!, Stage.Progress);
        var gain = notificationHandler.GetNotificationDelta(raceEvent!);
        // No gain, or a negative one, shows nothing.
        if (gain < 1) return;
        view.SetText(TextRole.Notification, $"+{gain}");
        PlayGainAnimation();
    }

    protected override void Click()
    {
        if (Stage.IsStarted) commonUiData.UiController.LoadLayout<RaceEventLayout, RaceEventLayoutData>(new(raceEvent!));
        else commonUiData.UiController.LoadLayout<RaceEventWelcomeLayout, RaceEventWelcomeLayoutData>(new(raceEvent!));
    }

    protected override void OnDestroyed() => Unsubscribe();

    // The menu initializes its buttons while it is inactive, so the tweener must also start when it is enabled.
    private static void SetPlaying(BaseTweenerBehaviour tweener, bool isPlaying)
    {
        tweener.IsOnEnable = isPlaying;
        if (isPlaying) tweener.Animate();
        else tweener.Stop();
    }

    private void PlayGainAnimation()
    {
        var (text, image) = (notificationText.Transform, notificationImage.Transform);
        // Kept because the animation moves both objects and fades the text; the end puts them back
        // for the next gain.
        var (textStart, imageStart, textColor) = (text.LocalPosition, image.LocalPosition, notificationText.Color);
        // With the default durations this is 0.35 s of punch, then 0.5 s of rising, with the text
        // fading out in the first 0.25 s of the rise.
        var textPart = new Sequence()
            .Then(text.PunchScale(PunchStrength, PunchSeconds, vibrato: 0))
            .Then(text.MoveLocalTo(textStart + moveUpDistance * Vector3.UnitY, moveUpDuration))
            .Join(notificationText.FadeTo(0, fadeDuration));
        // Takes 0.35 + 0.5 = 0.85 s by default, so the image reaches the button as the text stops
        // rising, and the button bounces at that moment.
        var imagePart = new Sequence()
            .Then(image.PunchScale(PunchStrength, PunchSeconds, vibrato: 0))
            .Then(image.JumpLocalTo(new(buttonView.Transform.AnchoredPosition, 0), jumpToButtonPower, jumps: 1, jumpDuration)
                .Eased(Ease.InSine))
            .ThenCall(() =>
            {
                buttonViewBounce.Animate();
                bounceFx.Play();
            });
        // After the first wait, the fade-in and both parts run together, so by default it is all
        // over 0.8 + 0.85 = 1.65 s after the start.
        new Sequence().WithTarget(this)
            .ThenWait(beforeStartAnimationDelay)
            .ThenCall(() => notificationCanvasGroup.Object.SetActive(true))
            .Then(notificationCanvasGroup.FadeTo(1, fadeDuration).From(0)).Join(textPart).Join(imagePart)
            .OnComplete(() =>
            {
                notificationCanvasGroup.Object.SetActive(false);
                (text.LocalPosition, image.LocalPosition, notificationText.Color) = (textStart, imageStart, textColor);
            });
    }

    private void OnDeactivated()
    {
        ToggleActive(false);
        Unsubscribe();
    }

    private void Unsubscribe()
    {
        // Null before the first Initialize. Removing a handler that is not attached does nothing,
        // so a repeated call changes nothing.
        if (raceEvent == null) return;
        raceEvent.StageChanged -= Refreshed;
        raceEvent.Deactivated -= OnDeactivated;
        Stage.Refreshed -= Refreshed;
    }
}
