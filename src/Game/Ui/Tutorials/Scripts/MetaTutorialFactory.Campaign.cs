using Skirmish.Data;
using Skirmish.Data.Settings;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Profile;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Tutorials.Steps;
using Flags = Skirmish.Data.Constants.TutorialConstants;
using StepNames = Skirmish.Data.TutorialStepsConstants.Steps;
using StepNumbers = Skirmish.Data.TutorialStepsConstants.Numbers;

namespace Skirmish.Ui.Tutorials.Scripts;

// The play button, the level chests, the profile and the account level.
public sealed partial class MetaTutorialFactory
{
    private LevelChestsConfig LevelChests => field ??= Section<LevelChestsConfig>(Constants.ConfigConstants.LEVEL_CHESTS_CONFIG);

    private CompositeTutorial CreatePlayButtonTutorial() => Script(
        () => Holds(Settings.PlayButtonTutorialEnableConditions),
        WaitForMainMenu(),
        Track(StepNames.PLAY_BUTTON_NAME, StepNumbers.PLAY_BUTTON_NUMBER),
        new PressButtonTutorial<MainLayout>(uiController, overlay, menu => menu.PlayButton) { IsDimmed = false });

    private CompositeTutorial CreateTakeLevelChestTutorial() => LevelChestTutorial(tutorial => !tutorial.IsComplete);

    /// <summary>The play button starts it, so that a chest with fixed rewards is opened before the next level.</summary>
    private ManualMetaTutorial CreateManualLevelChestTutorial() => new(Constants.ManualMetaTutorialsID.LEVEL_CHEST_TUTORIAL,
        LevelChestTutorial(_ => Me.CurrentLevelIndex
            <= (Settings.LastLevelChestTutorialLevel ?? LevelChests.LevelChestConfigs.LastOrDefault()?.AfterLevel ?? 0)));

    private CompositeTutorial LevelChestTutorial(Func<TakeLevelChestTutorial, bool> isDue)
    {
        var tutorial = new TakeLevelChestTutorial(uiController, overlay, LevelChests, Settings);
        return Script(
            () => isDue(tutorial) && tutorial.CanStart(default),
            WaitForAnyMenu(),
            When(() => tutorial.CanStart(default), GoTo<MainLayout>(MenuButtonType.Main), tutorial));
    }

    /// <summary>Introduces the profile when its button has appeared.</summary>
    private CompositeTutorial CreateProfileTutorial() => Script(
        () => TopPanelBehaviour.IsAccountLevelUnlocked && !IsSet(Flags.IS_PROFILE_TUTORIAL_COMPLETED_KEY)
            && !CommonRepository.IsLevelUpTutorialComplete,
        WaitForAnyMenu(),
        new PressButtonTutorial<BaseLayout>(uiController, overlay, _ => uiController.TopPanel.AccountLevelCounter.button)
        {
            GetIsComplete = IsOpen<PlayerProfileLayout>,
            GetHint = GetHint("profile_tutorial"),
        },
        SetFlag(Flags.IS_PROFILE_TUTORIAL_COMPLETED_KEY),
        // The profile shows the same as the introduction of the account level.
        Do(() => CommonRepository.IsLevelUpTutorialComplete = true, when: () => Me.AccountLevelData.Level > 1));

    /// <summary>
    /// Waits until the top screen is a menu screen or the garage's unit card, so it never covers another dialog.
    /// </summary>
    private CompositeTutorial AccountLevelUpTutorial() => Script(
        () => TopPanelBehaviour.IsAccountLevelUnlocked && Me.AccountLevelData.Level > 1
            && !CommonRepository.IsLevelUpTutorialComplete,
        Await(token => Frames.Wait(2, token)),
        WaitFor(WaitForAnyMenu(), or: () => uiController.GetTopLayout() is CardLayout && IsOpen<GarageLayout>()),
        Do(() => CommonRepository.IsLevelUpTutorialComplete = true),
        // The flag is already set, so an Escape meant for the card would skip the introduction permanently.
        Do(overlay.BlockAllInput),
        // Until the counter beside the card has shown the new level.
        new TutorialAsyncCommand(token => GameTime.Delay(2, token), IsOpen<CardLayout>),
        Open<AccountLevelLayout, ShowAccountLevelPopUpData>(() => new(Me.AccountLevelData, HasAnimation: true)),
        Await(token => GameTime.Delay(1, token)));
}
