/*
 * Presents the current stage before it starts. Initialize fills the texts, the biome picture and
 * the timer, and subscribes to the end of the race, which hides the screen. The continue button
 * starts the stage and replaces this screen with the race screen, while the close button only
 * hides it. Hiding, destruction and a new Initialize each remove the subscription.
 */
using Skirmish.Events.Race;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Race;

public sealed record RaceEventWelcomeLayoutData(IRaceEvent RaceEvent);

/// <summary>Introduces the next stage of the race and starts it.</summary>
public sealed class RaceEventWelcomeLayout : BaseLayout, IClosableLayout, IInitializableLayout<RaceEventWelcomeLayoutData>
{
    public StatefulComponent view = null!;
    public TimerView timerView = null!;
    public AudioKey uiTapAudioKey = "ui_tap";

    private UiController uiController = null!;
    private IRaceEvent? raceEvent;

    public override bool IsIndividual => false;

    public void Initialize(RaceEventWelcomeLayoutData data, CommonUiData commonUiData)
    {
        // Must come before raceEvent is replaced, or the handler would stay on the previous race.
        Unsubscribe();
        (uiController, raceEvent) = (commonUiData.UiController, data.RaceEvent);
        // A race that has already ended is neither shown nor marked as launched, and nothing is
        // subscribed.
        if (!raceEvent.IsActive)
        {
            ForceHide();
            return;
        }
        raceEvent.IsFirstLaunch = false;
        var texts = commonUiData.LocalizationManager;
        var stage = raceEvent.CurrentStage.Parameters.StageViewConfig;
        view.SetText(TextRole.Start, texts.GetLocalizedString(RE_WELCOME_BUTTON_START));
        view.SetText(TextRole.Description, texts.GetLocalizedString(RE_WELCOME_DESCRIPTION));
        view.SetText(TextRole.Header, texts.GetLocalizedString(RE_WELCOME_HEADER));
        view.SetText(TextRole.PlaceText, texts.GetLocalizedString(stage.StageNameLocalizationKey));

        var biome = StorageLocator.Get<IRaceEventIconStorage>()!.Get(stage.BiomeSpritePath);
        view.SetImage(ImageRole.Progress, biome);
        // The background takes the bottom colour of the biome picture and the frame its top
        // colour, so both follow the stage.
        view.GetImage(ImageRole.Background).Image.Color = biome.GetBottomColor();
        view.GetImage(ImageRole.Frame).Image.Color = biome.GetTopColor();

        timerView.Initialize(raceEvent.EndActivityTime, commonUiData.DatetimeService);
        raceEvent.AnalyticsWrapper.TrackInGameEventScreenOpen(nameof(RaceEventWelcomeLayout));
        raceEvent.Deactivated += OnDeactivated;
    }

    public override Task Hide()
    {
        Unsubscribe();
        return base.Hide();
    }

    public async Task ContinueClicked()
    {
        // A stage that is already running is not started again. The start must come before the
        // race screen loads, because that screen's controller fills nothing for an unstarted
        // stage.
        if (!raceEvent!.CurrentStage.IsStarted) raceEvent.CurrentStage.StartStage();
        HapticFeedback.Play(HapticPreset.Selection);
        await Hide();
        await uiController.CloseAllPopups();
        // Loaded last, so that CloseAllPopups does not reach the new screen.
        uiController.LoadLayout<RaceEventLayout, RaceEventLayoutData>(new(raceEvent));
    }

    protected override void OnCreated()
    {
        view.GetButton(ButtonRole.Continue).OnClick.Subscribe(_ =>
        {
            ContinueClicked().Forget();
            uiTapAudioKey.Play();
        }).UntilDestroyed(this);
        view.GetButton(ButtonRole.Close).OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void OnDeactivated() => Hide().Forget();

    private void Unsubscribe() => raceEvent?.Deactivated -= OnDeactivated;
}
