/*
 * Introduces the front-line supplies and guides the first claims of a quest cell and of a chest.
 * The introduction clears the first-launch mark of the event, and the claim tutorials are not due
 * until that has happened. Each claim builder supplies its flag, test and presses, and
 * CreateSuppliesClaimTutorial adds the waiting, the opening of the screen and the saving of the
 * flag. The active event is looked up afresh at each use, as it can end at any time, and
 * GetCancelObservable then cancels the tutorial.
 */
using System.Reactive;
using Skirmish.Events.Quests;
using Skirmish.Events.Supplies;
using Skirmish.Ui.Events.Supplies;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Ui.Tutorials.Scripts;

// The introduction of the front-line supplies, and the first claims of a cell and of a chest.
public sealed partial class MetaTutorialFactory
{
    private IMetaTutorial CreateFrontLineSuppliesTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // The overlay is disposed of right after the welcome layout opens, because the player must
        // press that layout's own button; the final Dispose serves runs that end sooner. The
        // first-launch mark is cleared only after the press and the arrival of the supplies
        // layout, so leaving earlier lets the introduction return.
        return new CompositeTutorial(
            () => interruptions.CanAnnounce && GetActiveFrontLineSupplies()?.GetIsFirstLaunch() == true,
            [
                WaitForMainMenu(),
                BlockInput(overlay),
                Open<FrontLineSuppliesWelcomeLayout, FrontLineSuppliesWelcomeLayoutData>(
                    () => new(GetActiveFrontLineSupplies()!), () => GetActiveFrontLineSupplies() != null),
                new TutorialNonCancellableCommand(overlay.Dispose),
                new TutorialLayoutAsyncCommand<FrontLineSuppliesWelcomeLayout>(
                    uiController, (welcome, token) => welcome.ContinueButton.OnClick.WaitForValue(token)),
                new TutorialLayoutAsyncCommand<FrontLineSuppliesLayout>(uiController, (_, _) => Task.CompletedTask),
                new TutorialCommand(() => GetActiveFrontLineSupplies()?.SetIsFirstLaunch(false)),
            ],
            [Dispose(overlay)], canSkip: true)
        { ID = "supplies" }.ToCancellableTutorial(GetCancelObservable());
    }

    private IMetaTutorial CreateFrontLineSuppliesQuestClaimTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // Claiming a quest takes two presses: the cell, then the claim button of the quest's
        // pop-up.
        return CreateSuppliesClaimTutorial(
            "supplies_quest", overlay, Flags.IS_FLS_QUEST_CLAIMED_TUTORIAL_COMPLETED_KEY, HasCompletedQuests,
            [
                .. PointAt<FrontLineSuppliesLayout>(overlay, GetCompletedQuestsButton),
                .. PointAt<QuestInfoLayout>(overlay, popup => popup.ClaimButton),
            ]);
    }

    private IMetaTutorial CreateFrontLineSuppliesChestClaimTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // A chest takes a single press target, with no pop-up step like that of the quests.
        return CreateSuppliesClaimTutorial(
            "supplies_chest", overlay, Flags.IS_FLS_CHEST_CLAIMED_TUTORIAL_COMPLETED_KEY, HasCompletedChests,
            PointAt<FrontLineSuppliesLayout>(overlay, GetCompletedChestButton));
    }

    /// <summary>
    /// The presses must be built with the same overlay that is passed here, since this method
    /// initializes it before them and disposes of it at the end.
    /// </summary>
    private IMetaTutorial CreateSuppliesClaimTutorial(
        string id, TutorialCanvasController overlay, string flag, Func<bool> hasCompleted, IMetaTutorial[] presses)
    {
        // Starts from the main menu or from supplies that are already there, whichever is seen
        // first. IsDue is tested again after that wait, as the reward can be claimed or the event
        // replaced meanwhile. If the supplies are open, the main button press completes at once.
        // The flag is saved after the last press, so an interrupted run stays due.
        return new CompositeTutorial(
            IsDue,
            [
                new TutorialAsyncCommand(token => WaitForEither(
                    token, wait => uiController.WaitOnlyMainLayoutComplete(true, wait), WaitFrontLineSuppliesLayout)),
                When(IsDue,
                [
                    new TutorialCommand(overlay.Initialize),
                    new UpdateablePressButtonTutorial<MainLayout>(
                        uiController, overlay, GetMainButton<FrontLineSuppliesMainButton>,
                        getIsComplete: IsOpen<FrontLineSuppliesLayout>, getInstantCompletion: IsOpen<FrontLineSuppliesLayout>),
                    BlockClicks(overlay),
                    .. presses,
                    SetFlag(flag),
                ]),
            ],
            [Dispose(overlay)], canSkip: true)
        { ID = id }.ToCancellableTutorial(GetCancelObservable());

        // The event's introduction comes first.
        bool IsDue() => !IsSet(flag) && GetActiveFrontLineSupplies()?.GetIsFirstLaunch() == false && hasCompleted();
    }

    /// <summary>
    /// Returns when the first of the waits finishes and cancels the rest. Each wait must observe
    /// the token it is given, or it runs on after the return.
    /// </summary>
    private static async Task WaitForEither(CancellationToken token, params Func<CancellationToken, Task>[] waits)
    {
        // Linked, so that cancelling the caller's token reaches the waits, while cancelling the
        // losers leaves the caller's token untouched.
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(token);
        // The inner await gives the task that finished first; the outer one rethrows its exception
        // or cancellation. With a single await, a failed wait would pass for a finished one.
        try { await await Task.WhenAny(waits.Select(wait => wait(linked.Token))); }
        finally { linked.Cancel(); }
    }

    /// <summary>
    /// Ends as soon as the layout has been created, without asking whether it is on top.
    /// </summary>
    private Task WaitFrontLineSuppliesLayout(CancellationToken token) =>
        Frames.Until(() => uiController.GetCreatedLayout<FrontLineSuppliesLayout>() != null, token);

    /// <summary>Returns the first button of its kind, once it has slid into its column.</summary>
    private static Button? GetMainButton<T>(MainLayout menu) where T : MainButton =>
        menu.MainButtons.OfType<T>().FirstOrDefault(button => button.IsInPlace)?.Button;

    private IFrontLineSuppliesService GetFrontLineSuppliesService() => servicesContainer.Get<IFrontLineSuppliesService>();

    /// <summary>
    /// Null when no event is active, so callers must allow for that at every call, even within one
    /// tutorial.
    /// </summary>
    private IFrontLineSupplies? GetActiveFrontLineSupplies() =>
        GetFrontLineSuppliesService().ActiveFrontLineSuppliesDictionary.Values.FirstOrDefault();

    /// <summary>Emits when the event ends, whatever screen is open, because its buttons disappear.</summary>
    private IObservable<Unit> GetCancelObservable() =>
        Frames.Watch(GetActiveFrontLineSupplies).Skip(1).Select(_ => Unit.Default);

    /// <summary>
    /// The comparison with true turns the null of a missing event into false.
    /// </summary>
    private bool HasCompletedQuests() =>
        GetActiveFrontLineSupplies()?.QuestsGrid.GetQuestCells().Any(quest => quest.CanClaim) == true;

    /// <summary>
    /// Uses the same CanClaim test on the chest cells as GetCompletedChestButton, so a due tutorial
    /// has a chest to point at as long as the state does not change.
    /// </summary>
    private bool HasCompletedChests() =>
        GetActiveFrontLineSupplies()?.QuestsGrid.GetChestCells().Any(quest => quest.CanClaim) == true;

    /// <summary>
    /// Without a claimable cell the default entry has no View, and the result is null.
    /// </summary>
    private static Button? GetCompletedQuestsButton(FrontLineSuppliesLayout screen) =>
        screen.Cells.FirstOrDefault(cell => cell.Quest.CanClaim).View?.CellButton;

    /// <summary>
    /// The claimable chest is taken from the event's grid and then matched to its view on the
    /// screen. First requires that the screen shows that chest, and throws if it does not. Null
    /// means that there is no event or nothing to claim.
    /// </summary>
    private Button? GetCompletedChestButton(FrontLineSuppliesLayout screen) =>
        GetActiveFrontLineSupplies()?.QuestsGrid.GetChestCells().FirstOrDefault(quest => quest.CanClaim) is { } completed
            ? screen.Chests.First(chest => chest.Quest == completed).View.CellButton
            : null;
}
