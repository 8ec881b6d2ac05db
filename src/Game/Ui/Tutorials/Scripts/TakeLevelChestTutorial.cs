using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

/// <summary>Points at the first level chest that can be opened, in the main menu.</summary>
public sealed class TakeLevelChestTutorial(
    UiController uiController, TutorialCanvasController overlay, LevelChestsConfig config, TutorialSettings tutorialSettings)
    : IMetaTutorial
{
    private static User Me => Db.Instance.User.Value;

    /// <summary>The player has passed the chests that must be opened at once.</summary>
    public bool IsComplete => GetPassedTutorialsAmount()
        >= Math.Min(config.LevelChestConfigs.Length, tutorialSettings.ForceLevelChestTutorialAmount);

    private ITutorialStepsAnalytics Analytics => uiController.CommonUiData.AnalyticFacade.TutorialStepsAnalytics;

    public bool CanStart(CancellationToken token) =>
        tutorialSettings.ForceLevelChestTutorialAmount > 0 && Me.AvailableLevelChests.LevelChests.Count > 0;

    public Task Start(CancellationToken token)
    {
        if (!IsComplete && GetTutorialAnalyticsStepNumber() is { } number)
            Analytics.TrackStep(GetTutorialAnalyticsStepName(), number);
        return new PressButtonTutorial<MainLayout>(uiController, overlay,
            menu => menu.progressionMap.AvailableLevelChests is [var point, ..] ? point.takeButton : null).Start(token);
    }

    private int GetPassedTutorialsAmount() =>
        config.LevelChestConfigs.TakeWhile(chest => chest.AfterLevel < Me.CurrentLevelIndex - 1).Count();

    private string GetTutorialAnalyticsStepName() =>
        string.Format(StepNames.LEVEL_CHEST_NAME_FORMAT, GetPassedTutorialsAmount() + 1);

    private string? GetTutorialAnalyticsStepNumber() => GetPassedTutorialsAmount() switch
    {
        0 => StepNumbers.LEVEL_CHEST_1_NUMBER,
        1 => StepNumbers.LEVEL_CHEST_2_NUMBER,
        _ => null,
    };
}
