using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.Tutorials.Scripts;

// The introduction of the front-line supplies, and the first claims of a cell and of a chest.
public sealed partial class MetaTutorialFactory
{
    private ReactiveDictionary<string, IFrontLineSupplies> ActiveSupplies =>
        Get<IFrontLineSuppliesService>().ActiveFrontLineSuppliesDictionary;

    private IFrontLineSupplies? Supplies => ActiveSupplies.Values.FirstOrDefault();
    private IObservable<bool> SuppliesEnded => Frames.Watch(() => Supplies).Skip(1).Select(_ => true);

    private IMetaTutorial CreateFrontLineSuppliesTutorial() => Introduction(() => Supplies?.GetIsFirstLaunch() == true,
            Open<FrontLineSuppliesWelcomeLayout, FrontLineSuppliesWelcomeLayoutData>(() => new(Supplies!)),
            Do(overlay.Dispose),
            new TutorialLayoutCommand<FrontLineSuppliesLayout>(uiController, _ => Supplies?.SetIsFirstLaunch(false)))
        .ToCancellableTutorial(SuppliesEnded);

    private IMetaTutorial CreateFrontLineSuppliesQuestClaimTutorial() => SuppliesClaimTutorial(
        Flags.IS_FLS_QUEST_CLAIMED_TUTORIAL_COMPLETED_KEY, grid => grid.GetQuestCells(),
        PointWithoutDimming<FrontLineSuppliesLayout>(screen =>
            screen.Cells.FirstOrDefault(cell => cell.Quest.CanClaim).View?.CellButton),
        PointWithoutDimming<QuestInfoLayout>(popup => popup.ClaimButton));

    private IMetaTutorial CreateFrontLineSuppliesChestClaimTutorial() => SuppliesClaimTutorial(
        Flags.IS_FLS_CHEST_CLAIMED_TUTORIAL_COMPLETED_KEY, grid => grid.GetChestCells(),
        PointWithoutDimming<FrontLineSuppliesLayout>(screen => Supplies?.QuestsGrid.GetChestCells()
            .Where(quest => quest.CanClaim)
            .Select(quest => screen.Chests.First(chest => chest.Quest == quest).View.CellButton).FirstOrDefault()));

    private IMetaTutorial SuppliesClaimTutorial(string flag, Func<Quest[,], Quest[]> getCells, params IMetaTutorial[] presses)
    {
        return Script(IsDue,
                WaitForMainMenuOr<FrontLineSuppliesLayout>(),
                When(IsDue, [PressSideButton<FrontLineSuppliesMainButton, FrontLineSuppliesLayout>(), .. presses, SetFlag(flag)]))
            .ToCancellableTutorial(SuppliesEnded);

        bool IsDue() => Supplies is { } supplies && !IsSet(flag) && getCells(supplies.QuestsGrid).Any(quest => quest.CanClaim);
    }
}
