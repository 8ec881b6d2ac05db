/*
 * Builds the tutorials of the play button, the level chests and the account level. The first and
 * the last own an overlay, which their final list disposes of. The chest tutorials leave the
 * guiding to a TakeLevelChestTutorial, offered in two forms under the same ID: a plain composite,
 * and a manual one limited by level index. Each tutorial waits for a menu before it points at or
 * opens anything.
 */
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Framework.Conditions;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// The play button, the level chests and the account level.
public sealed partial class MetaTutorialFactory
{
    private CompositeTutorial CreatePlayButtonTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // Whether it is due rests on the conditions from the settings, evaluated at each test; no
        // step here saves a flag.
        return new(
            () => conditionsService.CheckAllReadable(tutorialSettings.PlayButtonTutorialEnableConditions),
            [
                new TutorialCommand(overlay.Initialize),
                WaitForAnyMenu(),
                BlockClicks(overlay),
                Track(StepNames.PLAY_BUTTON_NAME, StepNumbers.PLAY_BUTTON_NUMBER),
                .. PointAt<MainLayout>(overlay, menu => menu.PlayButton),
            ],
            [Dispose(overlay)], canSkip: true)
        { ID = "play_button" };
    }

    private CompositeTutorial CreateTakeLevelChestTutorial()
    {
        // One instance serves as the completion test, the start test and the step, so that all
        // three look at the same state.
        var tutorial = CreateTakeLevelChest();
        return new(() => !tutorial.IsComplete, () => tutorial.CanStart(default), [WaitForAnyMenu(), tutorial], null, canSkip: true)
        {
            ID = Constants.ManualMetaTutorialsID.LEVEL_CHEST_TUTORIAL,
        };
    }

    /// <summary>The play button starts it, so that a chest with fixed rewards is opened before the next level.</summary>
    private ManualMetaTutorial CreateManualLevelChestTutorial()
    {
        var tutorial = CreateTakeLevelChest();
        // The setting wins over the config. Without it, the limit is the AfterLevel of the last
        // chest in the list, so the order of the config matters, and 0 if the list is empty. With
        // chests after levels 3 and 7 the limit is 7; a setting of 5 makes it 5.
        var lastConcreteLevelIndex = tutorialSettings.LastLevelChestTutorialLevel
            ?? GetLevelChestsConfig().LevelChestConfigs.LastOrDefault()?.AfterLevel ?? 0;
        // The limit is inclusive: with 7, level index 7 still passes and 8 does not. The limit is
        // fixed when the tutorial is built, while the level index is read at each test.
        return new(Constants.ManualMetaTutorialsID.LEVEL_CHEST_TUTORIAL, new CompositeTutorial(
            () => Me.CurrentLevelIndex <= lastConcreteLevelIndex, () => tutorial.CanStart(default),
            [WaitForAnyMenu(), tutorial], null, canSkip: true));
    }

    /// <summary>
    /// The menu button and the config are looked up here, at creation, and not when the step runs.
    /// </summary>
    private TakeLevelChestTutorial CreateTakeLevelChest() => new(
        uiController, GetMenuButton(MenuButtonType.Main), GetLevelChestsConfig(), tutorialSettings, tutorialStepsAnalytics);

    /// <summary>
    /// A missing config becomes an empty one, so callers need no null check.
    /// </summary>
    private LevelChestsConfig GetLevelChestsConfig() =>
        configDataService.GetOrDefault<LevelChestsConfig>(Constants.ConfigConstants.LEVEL_CHESTS_CONFIG) ?? new();

    /// <summary>Shows the profile and the account level when the player has reached the second one.</summary>
    private CompositeTutorial AccountLevelUpTutorial(CanvasRoot mainCanvas, TutorialCanvasContainer container)
    {
        var overlay = new TutorialCanvasController(mainCanvas, container);
        // Level 1 is not enough; the tutorial is due from level 2. The flag is saved before the
        // delays and the screens, so leaving during them does not bring the introduction back.
        // Only the account level pop-up is opened with its animation; the profile under it gets
        // none. The raycaster is unblocked last, one second after the pop-up opens, so that the
        // player can then close it.
        return new(
            () => TopPanelBehaviour.IsAccountLevelUnlocked && Me.AccountLevelData.Level > 1
                && !commonRepository.IsLevelUpTutorialComplete,
            [
                // Before the flag is set, so that the introduction neither covers another dialog nor gets lost.
                WaitForAnyMenu(),
                new TutorialCommand(() => commonRepository.IsLevelUpTutorialComplete = true),
                new TutorialAsyncCommand(token => Frames.Wait(2, token)),
                new TutorialAsyncCommand(token => Frames.Until(() => !IsOpen<RewardsLayout>(), token)),
                BlockInput(overlay),
                new TutorialAsyncCommand(token => GameTime.Delay(2, token)),
                Open<PlayerProfileLayout, PlayerProfileLayoutData>(() => new(showLevelUpAnimation: false)),
                Open<AccountLevelLayout, ShowAccountLevelPopUpData>(() => new(Me.AccountLevelData, HasAnimation: true)),
                new TutorialAsyncCommand(token => GameTime.Delay(1, token)),
                new TutorialCommand(() => overlay.TutorialGraphicRaycaster.IsBlocked = false),
            ],
            [Dispose(overlay)], canSkip: true)
        { ID = "account_level" };
    }
}
