using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.Tutorials.Scripts;

// The introduction of the front-line supplies, and the first claims of a cell and of a chest.
public sealed partial class MetaTutorialFactory
{
    private IFrontLineSupplies? GetActiveFrontLineSupplies() =>
        Get<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary.Values.FirstOrDefault();

    private IObservable<bool> GetCancelObservable() => Frames.Watch(GetActiveFrontLineSupplies).Skip(1).Select(_ => true);

    private IMetaTutorial CreateFrontLineSuppliesTutorial() => Introduction(
            () => GetActiveFrontLineSupplies()?.GetIsFirstLaunch() == true,
            Open<FrontLineSuppliesWelcomeLayout, FrontLineSuppliesWelcomeLayoutData>(() => new(GetActiveFrontLineSupplies()!)))
        .ToCancellableTutorial(GetCancelObservable());

    private IMetaTutorial CreateFrontLineSuppliesQuestClaimTutorial() => SuppliesClaimTutorial(
        Flags.IS_FLS_QUEST_CLAIMED_TUTORIAL_COMPLETED_KEY, HasCompletedQuests,
        PointWithoutDimming<FrontLineSuppliesLayout>(GetCompletedQuestsButton),
        PointWithoutDimming<QuestInfoLayout>(popup => popup.ClaimButton));

    private IMetaTutorial CreateFrontLineSuppliesChestClaimTutorial() => SuppliesClaimTutorial(
        Flags.IS_FLS_CHEST_CLAIMED_TUTORIAL_COMPLETED_KEY, HasCompletedChests,
        PointWithoutDimming<FrontLineSuppliesLayout>(GetCompletedChestButton));

    private IMetaTutorial SuppliesClaimTutorial(string flag, Func<bool> hasCompleted, params IMetaTutorial[] presses)
    {
        return Script(IsDue,
                WaitForMainMenuOr<FrontLineSuppliesLayout>(),
                When(IsDue, [PressSideButton<FrontLineSuppliesMainButton, FrontLineSuppliesLayout>(), .. presses, SetFlag(flag)]))
            .ToCancellableTutorial(GetCancelObservable());

        // The menu can hide the button of an event until its introduction.
        bool IsDue() => !IsSet(flag) && GetActiveFrontLineSupplies()?.GetIsFirstLaunch() == false && hasCompleted();
    }

    private bool HasCompletedQuests() =>
        GetActiveFrontLineSupplies()?.QuestsGrid.GetQuestCells().Any(quest => quest.CanClaim) == true;

    private bool HasCompletedChests() =>
        GetActiveFrontLineSupplies()?.QuestsGrid.GetChestCells().Any(quest => quest.CanClaim) == true;

    private static Button? GetCompletedQuestsButton(FrontLineSuppliesLayout screen) =>
        screen.Cells.FirstOrDefault(cell => cell.Quest.CanClaim).View?.CellButton;

    private Button? GetCompletedChestButton(FrontLineSuppliesLayout screen) =>
        GetActiveFrontLineSupplies()?.QuestsGrid.GetChestCells().FirstOrDefault(quest => quest.CanClaim) is { } completed
            ? screen.Chests.First(chest => chest.Quest == completed).View.CellButton
            : null;
}
