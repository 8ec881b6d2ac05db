using Skirmish.Data;
using Skirmish.Events.Quests;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Claiming the first daily quests and their first chest.
public sealed partial class MetaTutorialFactory
{
    private IQuestsFacade? DailyQuests => Get<IQuestsService>().QuestsManagers.Values.FirstOrDefault();

    private IObservable<QuestFacadeCycleEndedEventData> QuestCycleEnded =>
        Get<IQuestsService>().QuestsManagers.Values.Merge<QuestFacadeCycleEndedEventData>();

    private IMetaTutorial CreateDailyQuestsTutorial() => Script(CanStartDailyQuestsTutorial,
            WaitForMainMenu(),
            PressSideButton<QuestsMainButton, QuestsLayout>("quests_tutorial"),
            Track(StepNames.DAILY_WEEKLY_QUESTS_NAME, StepNumbers.DAILY_WEEKLY_QUESTS_NUMBER),
            ClaimQuest(isForced: true),
            SetFlag(Flags.IS_QUESTS_TUTORIAL_SHOWED_KEY),
            ClaimQuest(isForced: false),
            ClaimQuest(isForced: false))
        .ToCancellableTutorial(QuestCycleEnded);

    private IManualTutorial CreateManualQuestsChestTutorial()
    {
        return new ManualMetaTutorial(Constants.ManualMetaTutorialsID.QUESTS_CHEST_TUTORIAL, Script(IsDue,
                WaitForMainMenuOr<QuestsLayout>(),
                When(IsDue,
                    PressSideButton<QuestsMainButton, QuestsLayout>(),
                    new PressButtonTutorial<QuestsLayout>(uiController, overlay, screen => DailyTab(screen)?.QuestMainProgressView
                        .ProgressViews.Where(chest => chest.CurrentReward.CanClaim)
                        .MinBy(chest => chest.CurrentReward.TargetProgress)?.ClaimButton),
                    SetFlag(Flags.IS_QUESTS_CHEST_TUTORIAL_SHOWED_KEY))))
            .ToCancellableTutorial(QuestCycleEnded);

        bool IsDue() => !IsSet(Flags.IS_QUESTS_CHEST_TUTORIAL_SHOWED_KEY)
            && DailyQuests?.ProgressRewards.Values.FirstOrDefault() is { CanClaim: true }
            && !IsOnAnotherTab();

        bool IsOnAnotherTab() =>
            uiController.GetCreatedLayout<QuestsLayout>() is { } screen && DailyTab(screen) is { Object.IsActiveSelf: false };
    }

    private bool CanStartDailyQuestsTutorial()
    {
        if (DailyQuests is not { IsEnabled: true } quests || IsSet(Flags.IS_QUESTS_TUTORIAL_SHOWED_KEY)) return false;
        if (quests.CurrentProgress.Value == 0) return Holds(Settings.QuestTutorialEnableConditions);

        // A player who has earned points has claimed a quest without help.
        metaRepositoryService.Save(Flags.IS_QUESTS_TUTORIAL_SHOWED_KEY, true);
        return false;
    }

    private PressButtonTutorial<QuestsLayout> ClaimQuest(bool isForced) =>
        new(uiController, overlay,
            screen => DailyTab(screen)?.Quests.FirstOrDefault(row => row.Quest.CanClaim).View?.ActionButton)
        {
            IsForced = isForced,
            GetIsComplete = () => !DailyQuests!.Quests.Values.Any(quest => quest.CanClaim),
        };

    private static QuestsTabView? DailyTab(QuestsLayout screen) => screen.TabViews.Values.FirstOrDefault();
}
