/*
 * Leads the player to the main menu and then to the first level chest that can be taken. Start
 * runs two press-button steps on one overlay, the first of which ends at once if the main menu is
 * already open. Progress is not stored here: it is computed from the current level and the chest
 * configuration, and it decides whether an analytics step is tracked and under which name and
 * number.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

/// <summary>Points at the first level chest that can be opened, in the main menu.</summary>
public sealed class TakeLevelChestTutorial(
    UiController uiController, MenuButton mainLayoutButton, LevelChestsConfig config, TutorialSettings tutorialSettings,
    ITutorialStepsAnalytics analytics) : IMetaTutorial
{
    /// <summary>
    /// Makes a second Start during a run return at once; reset in the finally block, so the
    /// tutorial can run again.
    /// </summary>
    private bool isStarted;

    /// <summary>The player has passed the chests that must be opened at once.</summary>
    public bool IsComplete => GetPassedTutorialsAmount()
        >= Math.Min(config.LevelChestConfigs.Length, tutorialSettings.ForceLevelChestTutorialAmount);

    private static User Me => Db.Instance.User.Value;

    /// <summary>
    /// An amount of 0 turns the tutorial off. IsComplete isn't consulted here: it only stops the
    /// tracking in Start.
    /// </summary>
    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(
        Me.AvailableLevelChests.LevelChests.Count > 0 && tutorialSettings.ForceLevelChestTutorialAmount > 0);

    public async Task Start(CancellationToken token)
    {
        if (isStarted) return;
        isStarted = true;
        var overlay = new TutorialCanvasController(
            uiController.Canvas, new TutorialCanvasContainer(Constants.TutorialUiPathConstants.LEVEL_CHEST_TUTORIAL_CANVAS));
        try
        {
            // HasMainLayout is passed twice: once to skip the step if the menu is open beforehand,
            // once to end it if the menu opens without a press.
            await new PressButtonTutorial<BaseLayout>(
                uiController, overlay, _ => mainLayoutButton.Button, getIsComplete: HasMainLayout,
                getInstantCompletion: HasMainLayout).Start(token);
            await uiController.WaitForScreen<MainLayout>(token);
            if (!IsComplete) analytics.TrackStep(GetTutorialAnalyticsStepName(), GetTutorialAnalyticsStepNumber());
            // With no chest in the list the button is null, and the overlay blocks input until one
            // appears.
            await new PressButtonTutorial<MainLayout>(
                uiController, overlay, menu => menu.progressionMap.AvailableLevelChests is [var point, ..] ? point.takeButton : null)
                .Start(token);
        }
        finally
        {
            overlay.Dispose();
            isStarted = false;
        }
    }

    private bool HasMainLayout() => uiController.GetCreatedLayout<MainLayout>() is { IsClosed: false };

    /// <summary>
    /// Counts up to the first chest that isn't passed, so the configs must be sorted by AfterLevel.
    /// With chests after levels 1, 3 and 5 and a CurrentLevelIndex of 5, 1 and 3 are below 4, which
    /// gives 2.
    /// </summary>
    private int GetPassedTutorialsAmount() =>
        config.LevelChestConfigs.TakeWhile(chest => chest.AfterLevel < Me.CurrentLevelIndex - 1).Count();

    private string GetTutorialAnalyticsStepName() =>
        string.Format(StepNames.LEVEL_CHEST_NAME_FORMAT, GetPassedTutorialsAmount() + 1);

    private string GetTutorialAnalyticsStepNumber() => GetPassedTutorialsAmount() switch
    {
        0 => StepNumbers.LEVEL_CHEST_1_NUMBER,
        1 => StepNumbers.LEVEL_CHEST_2_NUMBER,
        _ => "WRONG_TUTORIAL_STEP",
    };
}
