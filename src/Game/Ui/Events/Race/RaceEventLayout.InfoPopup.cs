/*
 * Shows the race's stages as a row of chests along a progress bar, with a mark on each stage
 * already passed. OpenInfoPopup draws the state before the given stage is completed. After a
 * claim, PlayChestOpening moves the bar on and opens the chest, and PlayMarkAnimation then adds
 * the mark, shows the next goal and unlocks closing. Stage indexes start at zero and select the
 * same place in the arrays of buttons, images and marks.
 */
using Skirmish.Data;
using Skirmish.Events.Race;
using Skirmish.Framework.Audio;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Race;

// The map of all stages. After a claim it animates the step to the next one.
public sealed partial class RaceEventLayout
{
    private const double PopupFadeSeconds = 0.2, FillSeconds = 1.5, MarkSeconds = 0.25;

    public Control raceEventInfoPopup = null!, infoPopupRewardInfoPopupPivot = null!;
    public ControlGroup infoPopupCanvasGroup = null!;
    public RaceEventRewardPopup infoPopupRewardInfoPopup = null!;
    public Image raceProgressImage = null!;
    public Button[] infoPopupChestsButtons = [];
    public Image[] infoPopupChestsImages = [];
    public Control[] islandMarks = [];
    /// <summary>
    /// The share of the bar that one stage takes. With 0.383, the bar stands at 0 for stage 0,
    /// 0.383 for stage 1 and 0.766 for stage 2.
    /// </summary>
    public float progressFillStep = 0.383f;
    public AudioKey chestOpenAudioKey = "chest_open";

    public StatefulComponent InfoPopupView => view.GetInnerComponent(InnerComponentRole.InfoPopup);
    public bool IsInfoPopupShown => raceEventInfoPopup.Object.IsActiveSelf;

    private Label NextGoalText => InfoPopupView.GetText(TextRole.MainDescription).Text;
    private Label ContinueText => InfoPopupView.GetText(TextRole.ContinueText).Text;

    /// <param name="isClaim">The popup cannot be closed until <see cref="PlayMarkAnimation"/> has ended.</param>
    internal Task OpenInfoPopup(
        int stageIndex, bool isClaim, IReadOnlyList<RaceEventStageViewConfig> stages, IStorage<Sprite> icons)
    {
        raceProgressImage.FillAmount = progressFillStep * stageIndex;
        // Stops at the shorter of the stages and the chest images. The buttons and marks are
        // indexed alike, so their arrays must be at least as long as that.
        for (var i = 0; i < Math.Min(stages.Count, infoPopupChestsImages.Length); i++)
        {
            var isPassed = i < stageIndex;
            infoPopupChestsImages[i].Sprite = icons.Get(isPassed ? stages[i].ChestOpenSpritePath : stages[i].ChestSpritePath);
            infoPopupChestsButtons[i].IsInteractable = !isPassed;
            islandMarks[i].Object.SetActive(isPassed);
        }
        SetInfoPopupClosable(!isClaim);
        // On a claim both labels stay hidden until PlayMarkAnimation fades them in. The colour is
        // reset because that animation starts by making them transparent.
        foreach (var label in (Label[])[NextGoalText, ContinueText])
        {
            label.Object.SetActive(!isClaim);
            label.Color = Color.White;
        }
        raceEventInfoPopup.Object.SetActive(true);
        return infoPopupCanvasGroup.FadeTo(1, PopupFadeSeconds).From(0).Completion;
    }

    internal void CloseInfoPopup()
    {
        infoPopupRewardInfoPopup.Close();
        raceEventInfoPopup.Object.SetActive(false);
    }

    internal async Task PlayChestOpening(int stageIndex, Sprite openChest)
    {
        // No chest can be pressed while the bar moves and the chest opens.
        foreach (var button in infoPopupChestsButtons) button.IsInteractable = false;
        await raceProgressImage.FillTo(progressFillStep * (stageIndex + 1), FillSeconds).Completion;
        // The screen may have closed during the animation, and then neither the sound nor the
        // chest should follow.
        if (IsClosed) return;
        chestOpenAudioKey.Play();
        if (stageIndex < infoPopupChestsImages.Length) infoPopupChestsImages[stageIndex].Sprite = openChest;
        // Only chests after the opened one become pressable again. With stage index 0 and three
        // buttons, these are the second and the third.
        foreach (var button in infoPopupChestsButtons.Skip(stageIndex + 1)) button.IsInteractable = true;
    }

    internal async Task PlayMarkAnimation(int stageIndex, RaceEventStageParameters nextStage, bool isLastStage)
    {
        // The goal text changes before its label is shown again, so the old goal is not seen
        // fading in.
        SetStageTexts(nextStage);
        SetText(InfoPopupView, TextRole.ContinueText, RE_INFO_NEXT_STAGE);
        var sequence = new Sequence().WithTarget(this);
        if (islandMarks.ElementAtOrDefault(stageIndex) is { } mark)
        {
            // Scaled to zero before it is activated, so that the mark does not flash at full size.
            // A stage without a mark skips this step.
            mark.Scaled(0).Object.SetActive(true);
            sequence.Then(mark.Transform.ScaleTo(1, MarkSeconds).Eased(Ease.OutBack));
        }
        // After the last stage there is no further goal to announce, so only the continue text
        // appears.
        foreach (var label in isLastStage ? [ContinueText] : (Label[])[NextGoalText, ContinueText])
        {
            label.Object.SetActive(true);
            label.Color = label.Color.WithAlpha(0);
            sequence.Then(label.ColorTo(Color.White, MarkSeconds));
        }
        await sequence.Completion;
        // Closing was locked by OpenInfoPopup for a claim and is released here, once all the
        // animations have ended.
        if (!IsClosed) SetInfoPopupClosable(true);
    }

    internal void ShowStageRewards(int stageIndex, IEnumerable<IReward> rewards)
    {
        // One popup serves all the chests, so its pivot is moved to the pressed chest before it
        // opens.
        infoPopupRewardInfoPopupPivot.Transform.Position = infoPopupChestsButtons[stageIndex].Transform.Position;
        infoPopupRewardInfoPopup.Setup(rewards, rewardsViewData);
        infoPopupRewardInfoPopup.Open();
    }

    private void InitializeInfoPopup(IEnumerable<RaceEventStageViewConfig> stages)
    {
        infoPopupRewardInfoPopup.Close();
        // Zip ends with the shorter sequence, so at most three stage names are shown.
        foreach (var (stage, role) in stages.Zip([TextRole.ColumnHeader1, TextRole.ColumnHeader2, TextRole.ColumnHeader3]))
            SetText(InfoPopupView, role, stage.StageNameLocalizationKey);
        SetText(InfoPopupView, TextRole.Header, RE_MAIN_HEADER);
        SetText(InfoPopupView, TextRole.Description, RE_INFO_WELCOME);
        SetText(InfoPopupView, TextRole.ContinueText, RE_BUTTON_CONTINUE);
    }

    private void SetInfoPopupClosable(bool isClosable)
    {
        InfoPopupView.GetButton(ButtonRole.Back).Button.IsInteractable = isClosable;
        InfoPopupView.GetButton(ButtonRole.Continue).Button.IsInteractable = isClosable;
        InfoPopupView.GetButton(ButtonRole.Close).Button.Object.SetActive(isClosable);
    }
}
