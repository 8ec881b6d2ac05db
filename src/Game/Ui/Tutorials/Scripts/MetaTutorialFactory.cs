using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Events.Passes;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Ui.Tutorials.Scripts;

/// <summary>Builds the menu tutorials once, at startup. The scripts are in the other files of this class.</summary>
public sealed partial class MetaTutorialFactory(
    UiController uiController, TutorialCanvasController overlay, IMetaRepositoryService metaRepositoryService,
    LastChanceBattlePassContainer battlePassContainer, InterruptionLimit interruptions)
{
    private TutorialSettings Settings => field ??= Section<TutorialSettings>(Constants.ConfigConstants.TUTORIAL_SETTINGS);
    private ICommonRepository CommonRepository => uiController.CommonUiData.CommonRepository;
    private ITutorialStepsAnalytics Analytics => uiController.CommonUiData.AnalyticFacade.TutorialStepsAnalytics;
    private ILocalizationManager Texts => uiController.CommonUiData.LocalizationManager;
    private static User Me => Db.Instance.User.Value;

    // In both lists, so that a dismissed one does not return with the internet connection.
    private ManualMetaTutorial ArenaTutorial => field ??= CreateArenaTutorial();
    private ManualMetaTutorial AutoBattlerTutorial => field ??= CreateAutoBattlerTutorial();

    /// <summary>In priority order. The garage waits, so that a hand introduces each new menu button at once.</summary>
    public (string Id, IMetaTutorial Tutorial)[] CreateTutorials() =>
    [
        ("last_chance", CreateLastChanceShowTutorial()),
        ("shop", CreateShopTutorial()),
        ("play_button", CreatePlayButtonTutorial()),
        ("race", CreateRaceEventTutorial()),
        ("battle_pass", CreateBattlePassTutorial()),
        ("supplies", CreateFrontLineSuppliesTutorial()),
        ("supplies_quest", CreateFrontLineSuppliesQuestClaimTutorial()),
        ("supplies_chest", CreateFrontLineSuppliesChestClaimTutorial()),
        (Constants.ManualMetaTutorialsID.LEVEL_CHEST_TUTORIAL, CreateTakeLevelChestTutorial()),
        (ArenaTutorial.ID, ArenaTutorial),
        ("profile", CreateProfileTutorial()),
        ("daily_quests", CreateDailyQuestsTutorial()),
        ("use_unit", CreateUseCardTutorial()),
        ("change_unit", CreateChangeCardTutorial()),
        ("upgrade_unit", CreateUpgradeCardTutorial()),
        ("account_level", AccountLevelUpTutorial()),
        (AutoBattlerTutorial.ID, AutoBattlerTutorial),
    ];

    public IManualTutorial[] CreateManualTutorials() =>
    [
        CreateManualLevelChestTutorial(), CreateManualQuestsChestTutorial(), AutoBattlerTutorial, ArenaTutorial,
    ];

    private CompositeTutorial Script(Func<bool> canStart, params IMetaTutorial[] steps) =>
        new(canStart, steps, [new TutorialNonCancellableCommand(overlay.Dispose)], canSkip: true);

    /// <summary>Steps that are left out unless the condition still holds when their turn comes.</summary>
    private static CompositeTutorial When(Func<bool> condition, params IMetaTutorial[] steps) =>
        new(condition, steps, [], canSkip: true);

    private static TutorialCommand Do(Action action, Func<bool>? when = null) => new(action, when);

    private static TutorialAsyncCommand Await(Func<CancellationToken, Task> task) => new(task);

    private TutorialAsyncCommand WaitForAnyMenu() => Await(token => uiController.WaitMainLayoutComplete(false, token));

    private TutorialAsyncCommand WaitForMainMenu() => Await(token => uiController.WaitOnlyMainLayoutComplete(false, token));

    private TutorialAsyncCommand WaitForMainMenuOr<T>() where T : BaseLayout => WaitFor(WaitForMainMenu(), or: IsOpen<T>);

    private static TutorialAsyncCommand WaitFor(IMetaTutorial step, Func<bool> or) => Await(async token =>
    {
        using var waits = CancellationTokenSource.CreateLinkedTokenSource(token);
        try { await await Task.WhenAny(step.Start(waits.Token), Frames.Until(or, waits.Token)); }
        finally { waits.Cancel(); }
    });

    private TutorialAsyncCommand Open<TL, TD>(Func<TD> getData) where TL : BaseLayout =>
        Await(token => uiController.LoadLayoutAsync<TL, TD>(getData(), token));

    private TutorialCommand Track(string name, string number) => Do(() => Analytics.TrackStep(name, number));

    /// <summary>Leads to a menu screen through its bottom button, unless the screen is open.</summary>
    private PressButtonTutorial<BaseLayout> GoTo<T>(MenuButtonType type, string? hintKey = null) where T : BaseLayout =>
        new(uiController, overlay, _ => uiController.MenuButtons.First(button => button.menuButtonType == type).Button)
        {
            GetIsComplete = IsOpen<T>,
            GetHint = GetHint(hintKey),
        };

    /// <summary>Leads from the main menu to a feature's screen, unless that screen is open.</summary>
    private PressButtonTutorial<MainLayout> PressSideButton<TButton, TScreen>(string? hintKey = null)
        where TButton : MainButton where TScreen : BaseLayout =>
        new(uiController, overlay, menu => menu.MainButtons.OfType<TButton>().FirstOrDefault(button => button.IsInPlace)?.Button)
        {
            GetIsComplete = IsOpen<TScreen>,
            GetHint = GetHint(hintKey),
        };

    private Func<string>? GetHint(string? key) => key == null ? null : () => Texts.GetLocalizedString(key);

    private PressButtonTutorial<T> PointWithoutDimming<T>(Func<T, Button?> getButton) where T : BaseLayout =>
        new(uiController, overlay, getButton) { IsDimmed = false };

    private TutorialCommand SetFlag(string key) => Do(() => metaRepositoryService.Save(key, true));

    private bool IsSet(string key) => metaRepositoryService.Load<bool>(key);

    private bool IsOpen<T>() where T : BaseLayout => uiController.GetCreatedLayout<T>() is { IsClosed: false };

    private bool Holds(ICondition[] conditions) => Get<IConditionsService>().CheckAllReadable(conditions);

    private T Get<T>() where T : class => uiController.CommonUiData.Services.Get<T>();

    private T Section<T>(string name) where T : class, new() => Get<IConfigDataService>().GetOrDefault<T>(name) ?? new();
}
