/*
 * Assembles the menu's tutorials from small steps and supplies the helpers that their scripts are
 * written with. One method returns the tutorials in priority order, the other returns those meant
 * for a manual start. Most helpers return steps that do nothing until their turn comes, so
 * conditions, data and buttons are read while a tutorial runs and not while it is built. A script
 * with an overlay shares one TutorialCanvasController among its steps: input is blocked first, a
 * later step points at a control, and the finally steps dispose of the overlay.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Arena;
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Events.Passes;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Ui.Tutorials.Scripts;

/// <summary>Builds the menu tutorials once, at startup. The scripts are in the other files of this class.</summary>
public sealed partial class MetaTutorialFactory(
    UiController uiController, IArenaFacade arenaFacade, TutorialSettings tutorialSettings,
    IMetaRepositoryService metaRepositoryService, IServicesContainer servicesContainer,
    LastChanceBattlePassContainer battlePassContainer, ITutorialStepsAnalytics tutorialStepsAnalytics,
    ILayoutRestrictionsManager layoutRestrictionService, ICommonRepository commonRepository, InterruptionLimit interruptions)
{
    private readonly IConfigDataService configDataService = servicesContainer.Get<IConfigDataService>();
    private readonly IConditionsService conditionsService = servicesContainer.Get<IConditionsService>();

    /// <summary>
    /// Read anew on each access, so a step sees the user at the moment it runs and not the one from
    /// startup.
    /// </summary>
    private static User Me => Db.Instance.User.Value;

    /// <summary>In priority order.</summary>
    public IMetaTutorial[] CreateTutorials()
    {
        var mainCanvas = uiController.Canvas;
        // Preloaded once and passed to the scripts below that take a container, so the work isn't
        // repeated for each tutorial.
        var container = new TutorialCanvasContainer();
        container.Preload();
        return
        [
            CreateLastChanceShowTutorial(mainCanvas, container),
            CreateShopTutorial(mainCanvas, container),
            CreatePlayButtonTutorial(mainCanvas, container),
            CreateRaceEventTutorial(mainCanvas, container),
            CreateBattlePassTutorial(mainCanvas, container),
            CreateFrontLineSuppliesTutorial(mainCanvas, container),
            CreateFrontLineSuppliesQuestClaimTutorial(mainCanvas, container),
            CreateFrontLineSuppliesChestClaimTutorial(mainCanvas, container),
            CreateTakeLevelChestTutorial(),
            CreateUseCardTutorial(),
            CreateChangeCardTutorial(),
            CreateUpgradeCardTutorial(),
            AccountLevelUpTutorial(mainCanvas, container),
            CreateArenaTutorial(mainCanvas, container),
            CreateDailyQuestsTutorial(mainCanvas, container),
            CreateAutoBattlerTutorial(mainCanvas, container),
        ];
    }

    /// <summary>
    /// Prepares a container of its own. The auto battler and arena scripts are listed here as well
    /// as in CreateTutorials, so a change to either affects both ways of starting it.
    /// </summary>
    public IMetaTutorial[] CreateManualTutorials()
    {
        var mainCanvas = uiController.Canvas;
        var container = new TutorialCanvasContainer();
        container.Preload();
        return
        [
            CreateManualLevelChestTutorial(),
            CreateManualQuestsChestTutorial(mainCanvas, container),
            CreateAutoBattlerTutorial(mainCanvas, container),
            CreateArenaTutorial(mainCanvas, container),
        ];
    }

    /// <summary>Covers the screens with an invisible layer that takes all input, Escape included.</summary>
    private static TutorialCommand BlockInput(TutorialCanvasController overlay) => new(() =>
    {
        overlay.Initialize();
        overlay.SetActiveCanvas(true);
        overlay.TutorialGraphicRaycaster.SetBackgroundAlpha(0);
        // Both flags last until something resets them. PointAt clears only IsBlocked, while the
        // steps based on BaseLayoutTutorial set both again in every frame.
        overlay.TutorialGraphicRaycaster.IsBlocked = overlay.TutorialGraphicRaycaster.IgnoresEscape = true;
    });

    /// <summary>Blocks clicks until a later step points at a control. Escape still leaves the tutorial.</summary>
    private static TutorialCommand BlockClicks(TutorialCanvasController overlay) => new(() =>
    {
        overlay.SetActiveCanvas(true);
        overlay.ShowOrHideMask(true);
        overlay.TutorialGraphicRaycaster.IsBlocked = true;
        overlay.TutorialGraphicRaycaster.SetBackgroundAlpha(0);
    });

    /// <summary>The finally step of each tutorial with an overlay.</summary>
    private static TutorialNonCancellableCommand Dispose(TutorialCanvasController overlay) => new(overlay.Dispose);

    /// <summary>Steps that are left out unless the condition still holds when their turn comes.</summary>
    private static CompositeTutorial When(Func<bool> condition, params IMetaTutorial[] steps) =>
        new(condition, steps, null, canSkip: true);

    /// <summary>Points at a button without dimming the screen, and waits for its click.</summary>
    private IMetaTutorial[] PointAt<T>(TutorialCanvasController overlay, Func<T, Button?> getButton) where T : BaseLayout =>
    [
        new TutorialLayoutCommand<T>(uiController, screen =>
        {
            // The button can have disappeared since the start of the tutorial.
            var button = getButton(screen) ?? throw new OperationCanceledException();
            overlay.SetTutorialHandPosition(button, 0);
            overlay.SetActiveHand(true);
            overlay.SetMask(button);
            // The null is the hint, so no sentence is shown. Passing the screen keeps its close
            // button usable, as IsClosable does in BaseLayoutTutorial.
            overlay.TutorialGraphicRaycaster.SetTargets([button], null, screen);
            // Unblocked last, so that no click gets through before the mask and the target match
            // the button.
            overlay.TutorialGraphicRaycaster.IsBlocked = false;
        }),
        new TutorialLayoutAsyncCommand<T>(uiController, async (screen, token) =>
        {
            // Looked up again, because this is a separate step and the screen may have rebuilt its
            // controls since the hand was placed.
            if (getButton(screen) is not { } button) throw new OperationCanceledException();
            // Listening starts before the wait, so a click in the first frame counts. WaitOver
            // then checks the task once per frame and cancels the tutorial if the screen is
            // replaced before the click.
            var click = button.OnClick.WaitForValue(token);
            await overlay.WaitOver(uiController, screen, () => click.IsCompletedSuccessfully, token);
        }),
    ];

    private TutorialAsyncCommand WaitForAnyMenu() => new(token => uiController.WaitMainLayoutComplete(false, token));

    private TutorialAsyncCommand WaitForMainMenu() => new(token => uiController.WaitOnlyMainLayoutComplete(true, token));

    /// <summary>
    /// Calls getData only when the step starts, so the screen opens with current data. Without
    /// canStart the step is not skipped.
    /// </summary>
    private TutorialAsyncCommand Open<TL, TD>(Func<TD> getData, Func<bool>? canStart = null) where TL : BaseLayout =>
        new(token => uiController.LoadLayoutAsync<TL, TD>(getData(), token), canStart == null ? null : _ => canStart());

    private TutorialCommand Track(string name, string number) => new(() => tutorialStepsAnalytics.TrackStep(name, number));

    /// <summary>
    /// Saves when the step's turn comes, so a tutorial cancelled before this step leaves the stored
    /// value as it was.
    /// </summary>
    private TutorialCommand SetFlag(string key) => new(() => metaRepositoryService.Save(key, true));

    private bool IsSet(string key) => metaRepositoryService.Load<bool>(key);

    /// <summary>
    /// First throws if the menu has no button of this type, so ask only for types that are present.
    /// </summary>
    private MenuButton GetMenuButton(MenuButtonType type) =>
        uiController.MenuButtons.First(button => button.menuButtonType == type);

    /// <summary>
    /// True from the screen's creation until it closes, even before it is shown; WaitForScreen also
    /// requires IsShowed.
    /// </summary>
    private bool IsOpen<T>() where T : BaseLayout => uiController.GetCreatedLayout<T>() is { IsClosed: false };

    /// <summary>
    /// Returns a function, so the text is looked up when the hint is needed and not when the
    /// tutorials are built.
    /// </summary>
    private Func<string> GetHint(string key) =>
        () => uiController.CommonUiData.LocalizationManager.GetLocalizedString(key);
}
