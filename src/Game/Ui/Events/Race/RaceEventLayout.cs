/*
 * Draws the race as one line per member, along which helicopters move towards the finish, with
 * popups for rewards and for a loss. Initialize creates the controller and hands it the event; the
 * internal methods are the steps it can use to change the view. InitializeView sets the fixed
 * texts and the timing of the lines. SetupStage must come before ShowOldProgress, RefreshLines and
 * ShowRewardChest, because they read the members, the player's position and the level count that
 * it stores. The stage map in the other half of the class shares the texts and the reward view
 * data.
 */
using Skirmish.Data;
using Skirmish.Events.Race;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Race;

public sealed record RaceEventLayoutData(IRaceEvent RaceEvent);

/// <summary>Shows a started stage of the race. <see cref="RaceEventLayoutController"/> drives it.</summary>
public sealed partial class RaceEventLayout : BaseLayout, IInitializableLayout<RaceEventLayoutData>
{
    public StatefulComponent view = null!;
    public TimerView timerView = null!;
    public RewardsViewData rewardsViewData = null!;
    public RaceEventLine[] raceEventLines = [];
    public AudioKey uiTapAudioKey = "ui_tap", popupOpenAudioKey = "ui_menu_open";
    /// <summary>
    /// Both values go to the lines in InitializeView, and their sum is the time for which
    /// RefreshLines blocks input.
    /// </summary>
    public float moveCopterTime, maxDelayBeforeMove;
    public Func<float, float> moveEase = Ease.InOutQuad;
    public Image ignoreInputImage = null!;
    public RaceEventRewardPopup mainRewardInfoPopup = null!;
    public Control loosePopup = null!;
    public BaseTweenerBehaviour[] openLoosePopupAnimations = [];

    private static readonly AudioKey moveAudioKey = Constants.SoundsPlacements.HELICOPTER_MOVE;
    /// <summary>
    /// Stored in line order: member i belongs to raceEventLines[i].
    /// </summary>
    private IReadOnlyList<RaceMemberUiData> curRaceEventMemberUIData = [];
    private RaceEventLayoutController? layoutController;
    private ILocalizationManager localizationManager = null!;
    private IDatetimeService dateTimeService = null!;
    /// <summary>
    /// The player's position indexes both the lines and the members, so it must be valid for both.
    /// </summary>
    private int curLevelCountToFinish, curPlayerLinePosition;
    /// <summary>
    /// Keeps the reward popup from opening by itself again when Initialize runs another time on
    /// this screen.
    /// </summary>
    private bool isRewardShown;

    public override bool IsIndividual => false;
    public StatefulComponent LosePopupView => view.GetInnerComponent(InnerComponentRole.LosePopup);
    public Button ChestButton => view.GetButton(ButtonRole.Open).Button;
    public RaceEventLine PlayerLine => raceEventLines[curPlayerLinePosition];

    public void Initialize(RaceEventLayoutData data, CommonUiData commonUiData)
    {
        (localizationManager, dateTimeService) = (commonUiData.LocalizationManager, commonUiData.DatetimeService);
        // An inactive event has no stage to show, so the screen closes before a controller is
        // created.
        if (!data.RaceEvent.IsActive)
        {
            ForceHide();
            return;
        }
        // A repeated Initialize keeps the same controller and only sets it up again.
        layoutController ??= new RaceEventLayoutController(this, commonUiData.UiController, commonUiData.UnitViewsStorage);
        layoutController.Initialize();
        mainRewardInfoPopup.Close();
        layoutController.OnShow(data.RaceEvent).Forget();
        // SetupStage closes this popup, so it is opened after OnShow has been called. That keeps
        // it open if OnShow reaches SetupStage before its first wait.
        if (!isRewardShown) mainRewardInfoPopup.Open();
        isRewardShown = true;
    }

    public override Task Hide()
    {
        // The controller is released as soon as hiding starts, not only when the screen is
        // destroyed. OnDestroyed disposes it again, so its Dispose must tolerate a second call.
        layoutController?.Dispose();
        return base.Hide();
    }

    internal void InitializeView(IEnumerable<RaceEventStageViewConfig> stages)
    {
        foreach (var line in raceEventLines) line.Init(moveCopterTime, moveEase, maxDelayBeforeMove);
        SetText(view, TextRole.Header, RE_MAIN_HEADER);
        SetText(view, TextRole.ContinueText, RE_BUTTON_CLAIM);
        SetText(LosePopupView, TextRole.Header, RE_LOSE_LABEL);
        SetText(LosePopupView, TextRole.Description, RE_LOSE_REASON);
        SetText(LosePopupView, TextRole.ContinueText, RE_BUTTON_RESTART);
        InitializeInfoPopup(stages);
    }

    internal void StartTimer(DateTime endTime) => timerView.Initialize(endTime, dateTimeService);

    internal void SetupStage(
        RaceEventStageParameters stage, IReadOnlyList<RaceMemberUiData> members, int playerLinePosition, IStorage<Sprite> icons)
    {
        var config = stage.StageViewConfig;
        SetStageTexts(stage);
        var biome = icons.Get(config.BiomeSpritePath);
        view.SetImage(ImageRole.Background, biome);
        // The area around the picture takes the colour at the middle of its bottom row, so that
        // the picture seems to go on. It is black if the pixels cannot be read.
        view.GetImage(ImageRole.GlobalBack).Image.Color = biome.GetBottomColor();
        view.SetImage(ImageRole.DescriptionBack, icons.Get(config.DescriptionBackSpritePath));
        view.SetImage(ImageRole.MembersBack, icons.Get(config.MembersBackSpritePath));
        view.SetImage(ImageRole.Icon, icons.Get(config.ChestSpritePath));
        mainRewardInfoPopup.Setup(stage.Rewards, rewardsViewData);

        curRaceEventMemberUIData = members;
        curPlayerLinePosition = playerLinePosition;
        curLevelCountToFinish = stage.LevelCount;
        foreach (var (index, line) in raceEventLines.Index())
        {
            // Lines without a member are hidden. With five lines and three members, the lines at
            // index 3 and 4 disappear.
            line.Object.SetActive(index < members.Count);
            if (index < members.Count)
                line.Setup(members[index], icons.Get(config.BorderSpritePath), index == playerLinePosition);
        }
        mainRewardInfoPopup.Close();
        // The chest belongs to the finish of a completed stage and stays hidden until
        // ShowRewardChest.
        ChestButton.Object.SetActive(false);
    }

    internal void ShowOldProgress()
    {
        // Puts the helicopters where they stood before, so that an animated RefreshLines can start
        // from there. Zip leaves out lines without a member.
        foreach (var (line, member) in raceEventLines.Zip(curRaceEventMemberUIData))
            line.RefreshCopters(curLevelCountToFinish, member.OldProgress, isAnimated: false);
    }

    /// <summary>Completes when the helicopters have arrived. Input is blocked until then.</summary>
    internal async Task RefreshLines(bool isStageCompleted, bool isAnimated)
    {
        // Read once, so that the lines and the choice of the leader use the same numbers. At least
        // one member is needed, since Max throws on an empty array.
        int[] progress = [.. curRaceEventMemberUIData.Select(member => member.GetProgress())];
        foreach (var (line, steps) in raceEventLines.Zip(progress))
        {
            line.RefreshCopters(curLevelCountToFinish, steps, isAnimated);
            line.TogglePlaceHolder(false);
        }
        var best = progress.Max();
        // The player wins a tie, otherwise the first line with the best progress leads. For
        // progress 3, 5, 5 the leader is index 2 if the player is there, and index 1 if the player
        // is at 0.
        var leader = progress[curPlayerLinePosition] == best ? curPlayerLinePosition : Array.IndexOf(progress, best);
        // The loop above has switched off all the placeholders, so just the leader's is visible. A
        // completed stage shows none.
        if (!isStageCompleted) raceEventLines.ElementAtOrDefault(leader)?.TogglePlaceHolder(true);
        if (!isAnimated) return;

        moveAudioKey.Play();
        ignoreInputImage.Object.SetActive(true);
        // Waits for the longest possible start delay plus the move itself, so that the last
        // helicopter has arrived too. A delay of up to 0.5 and a move of 2 give 2.5.
        await RealTime.Delay(moveCopterTime + maxDelayBeforeMove, DestroyToken);
        ignoreInputImage.Object.SetActive(false);
    }

    /// <summary>The chest replaces the player's helicopter at the finish.</summary>
    internal void ShowRewardChest()
    {
        var chest = ChestButton.Transform;
        // Only the height is taken from the player's line; the horizontal place at the finish
        // stays as laid out.
        chest.AnchoredPosition = chest.AnchoredPosition with { Y = PlayerLine.LineRectTransform.AnchoredPosition.Y };
        PlayerLine.DisableCopter();
        PlayerLine.TogglePlaceHolder(false);
        ChestButton.Object.SetActive(true);
    }

    internal Task OpenLosePopup()
    {
        loosePopup.Object.SetActive(true);
        // Completes when the slowest animation has ended, or at once if there are none.
        return Task.WhenAll(openLoosePopupAnimations.Select(tweener => tweener.Animate().Completion));
    }

    internal void CloseLosePopup() => loosePopup.Object.SetActive(false);

    protected override void OnDestroyed() => layoutController?.Dispose();

    /// <summary>
    /// Writes the goal to the main view and to the stage map, so both stay in step.
    /// PlayMarkAnimation passes the next stage, which also updates the main view behind the popup.
    /// </summary>
    private void SetStageTexts(RaceEventStageParameters stage)
    {
        SetText(view, TextRole.Description, stage.StageViewConfig.StageNameLocalizationKey);
        var goal = localizationManager.Format(RE_MAIN_DESCRIPTION, stage.LevelCount);
        view.SetText(TextRole.MainDescription, goal);
        InfoPopupView.SetText(TextRole.MainDescription, goal);
    }

    private void SetText(StatefulComponent target, TextRole role, string key) =>
        target.SetText(role, localizationManager.GetLocalizedString(key));
}
