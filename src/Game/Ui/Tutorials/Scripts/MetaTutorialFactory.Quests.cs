/*
 * Guides the player through claiming up to three quests and, in a separate manual tutorial, a
 * first progress chest. Both open the quests screen from the main menu, collect the claimable
 * views from its first tab and then point at their buttons. Each saves its own flag after a claim,
 * and its start condition is false from then on. The end of a quest cycle cancels either tutorial
 * through GetCancellationObservable. In the first one, the completion of a cycle also ends the
 * remaining claims, by way of EndClaims.
 */
using System.Reactive;
using Skirmish.Data;
using Skirmish.Events.Quests;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Cycles;
using Skirmish.Ui.Events.Quests;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Toolkit.Widgets;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// Claiming the first daily quests and their first chest.
public sealed partial class MetaTutorialFactory
{
    /// <summary>
    /// The step list has one ClaimQuest for each of the indexes 0 to 2, so a higher limit needs
    /// more steps as well.
    /// </summary>
    private const int MaxQuestsToClaim = 3;

    private IMetaTutorial CreateDailyQuestsTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        var questService = servicesContainer.Get<IQuestsService>();
        // Filled once when the screen is open and not refreshed, so an index keeps meaning the
        // same quest after earlier ones are claimed.
        QuestView[] questViews = [];
        // Also serves as a marker: the claim steps run while it is set and count as complete once
        // it is null.
        CancellationTokenSource? cancellationTokenSource = null;
        IDisposable? disposable = null;
        // The views and the token source must exist before the first ClaimQuest, which would
        // otherwise count as complete. The flag is saved between the first and the second claim:
        // leaving after one quest ends the tutorial for later visits, leaving before it does not.
        // Only the first claim is forced.
        return new CompositeTutorial(
            CanStartTutorial,
            [
                new TutorialCommand(overlay.Initialize),
                new TutorialAsyncCommand(token => uiController.WaitOnlyMainLayoutComplete(false, token)),
                new UpdateablePressButtonTutorial<MainLayout>(uiController, overlay, GetMainButton<QuestsMainButton>)
                {
                    GetHint = GetHint("quests_tutorial"),
                },
                new TutorialLayoutCommand<QuestsLayout>(uiController, screen => questViews = GetQuestViewStack(screen)),
                new TutorialCommand(() =>
                {
                    // Created before the subscription, so that a completion arriving during
                    // Subscribe finds it and can end the claims.
                    cancellationTokenSource = new();
                    // The cycles of all quest lists are merged, so the completion of any one of
                    // them ends the claims.
                    disposable = questService.QuestsManagers.Values.Select(list => (IObservable<CompleteCycleEvent>)list.Cycle)
                        .Merge().Subscribe(_ => EndClaims());
                }),
                Track(StepNames.DAILY_WEEKLY_QUESTS_NAME, StepNumbers.DAILY_WEEKLY_QUESTS_NUMBER),
                ClaimQuest(0),
                SetFlag(Flags.IS_QUESTS_TUTORIAL_SHOWED_KEY),
                ClaimQuest(1),
                ClaimQuest(2),
            ],
            [
                new TutorialNonCancellableCommand(() =>
                {
                    overlay.Dispose();
                    // Null if the tutorial ended before the subscribing step. Unsubscribing comes
                    // before EndClaims, so that cycle events no longer call it after the cleanup.
                    disposable?.Dispose();
                    EndClaims();
                }),
            ],
            canSkip: true)
        { ID = "daily_quests" }.ToCancellableTutorial(GetCancellationObservable(questService));

        // More than a test: it can save the flag itself, so calling it may change later results.
        bool CanStartTutorial()
        {
            if (IsSet(Flags.IS_QUESTS_TUTORIAL_SHOWED_KEY)) return false;
            // Only the first quest list is considered; if there is none or it is disabled, the
            // tutorial is not due.
            if (questService.QuestsManagers.Values.FirstOrDefault() is not { IsEnabled: true } quests) return false;
            // The configured conditions decide only while no reward is complete. With one complete
            // reward out of three, the flag is saved below and the result is false.
            if (!quests.ProgressRewards.Values.Any(reward => reward.IsComplete))
                return conditionsService.CheckAllReadable(tutorialSettings.QuestTutorialEnableConditions);

            // A player who has filled a chest knows the quests.
            metaRepositoryService.Save(Flags.IS_QUESTS_TUTORIAL_SHOWED_KEY, true);
            return false;
        }

        // Can be called twice, by a cycle event and by the cleanup. The second call finds null and
        // does nothing.
        void EndClaims()
        {
            cancellationTokenSource?.Cancel();
            cancellationTokenSource?.Dispose();
            cancellationTokenSource = null;
        }

        // The player can leave after the first claim, or claim in another order.
        PressButtonTutorial<QuestsLayout> ClaimQuest(int index) => new(
            uiController, overlay, _ => questViews[index].ActionButton,
            getIsComplete: () => questViews.Length <= index || cancellationTokenSource == null,
            getInstantCompletion: () => cancellationTokenSource == null || questViews[index].row.State != RowState.Claimable)
        { IsForced = index == 0 };
    }

    private IMetaTutorial CreateManualQuestsChestTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        var questService = servicesContainer.Get<IQuestsService>();
        // Holds the chests that were claimable when the screen was read. An empty array counts as
        // completion of the chest press, whose button lookup reads index 0.
        QuestProgressView[] questProgressViews = [];
        // A player already on the quests screen skips the wait; otherwise it ends when the main
        // layout is ready or the quests come to the top. IsDue is then tested again, because the
        // chest can be claimed meanwhile. The flag follows the chest press, so leaving earlier
        // keeps the tutorial due.
        return new ManualMetaTutorial(Constants.ManualMetaTutorialsID.QUESTS_CHEST_TUTORIAL, new CompositeTutorial(
            IsDue,
            [
                new TutorialCommand(overlay.Initialize),
                new TutorialAsyncCommand(token => IsOnQuests() ? Task.CompletedTask : WaitForEither(
                    token, wait => uiController.WaitOnlyMainLayoutComplete(false, wait), wait => Frames.Until(IsOnQuests, wait))),
                When(IsDue,
                    new PressButtonTutorial<MainLayout>(
                        uiController, overlay, GetMainButton<QuestsMainButton>, getIsComplete: IsOnQuests,
                        getInstantCompletion: IsOnQuests),
                    new TutorialLayoutCommand<QuestsLayout>(
                        uiController, screen => questProgressViews = GetAvailableChests(screen)),
                    new PressButtonTutorial<QuestsLayout>(
                        uiController, overlay, _ => questProgressViews[0].ClaimButton,
                        getIsComplete: () => questProgressViews.Length == 0),
                    SetFlag(Flags.IS_QUESTS_CHEST_TUTORIAL_SHOWED_KEY)),
            ],
            [Dispose(overlay)], canSkip: true)).ToCancellableTutorial(GetCancellationObservable(questService));

        // Looks at the first reward of the first list alone: if only the second chest can be
        // claimed, the result is false.
        bool IsDue() => !IsSet(Flags.IS_QUESTS_CHEST_TUTORIAL_SHOWED_KEY)
            && questService.QuestsManagers.Values.FirstOrDefault()?.ProgressRewards.Values.FirstOrDefault() is { CanClaim: true }
            && !IsOnAnotherTab();

        // True only while the quests are the top layout, so another layout above them makes it
        // false.
        bool IsOnQuests() => uiController.GetTopLayout() is QuestsLayout;

        // The chest is in a hidden part of the screen.
        bool IsOnAnotherTab() => uiController.GetCreatedLayout<QuestsLayout>() is { } screen
            && screen.TabViews.Values.FirstOrDefault() is { Object.IsActiveSelf: false };
    }

    /// <summary>
    /// The event data is dropped, because the end of a cycle is needed only as a signal.
    /// </summary>
    private static IObservable<Unit> GetCancellationObservable(IQuestsService questService) =>
        questService.QuestsManagers.Values.Merge<QuestFacadeCycleEndedEventData>().Select(_ => Unit.Default);

    /// <summary>
    /// Needs a screen with at least one tab, as First throws otherwise. The rows keep their order
    /// on the screen. With two claimable quests the array has length 2, and the step for index 2
    /// counts as complete because 2 &lt;= 2.
    /// </summary>
    private static QuestView[] GetQuestViewStack(QuestsLayout screen) =>
        [.. screen.TabViews.Values.First().Quests.Where(row => row.Quest.CanClaim).Take(MaxQuestsToClaim).Select(row => row.View)];

    /// <summary>
    /// Takes every claimable chest of the first tab, without a limit; the tutorial points at the
    /// first.
    /// </summary>
    private static QuestProgressView[] GetAvailableChests(QuestsLayout screen) =>
        [.. screen.TabViews.Values.First().QuestMainProgressView.ProgressViews.Where(chest => chest.CurrentReward.CanClaim)];
}
