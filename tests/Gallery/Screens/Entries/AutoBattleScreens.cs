/*
 * Stages an auto-battle with a fixed seed and shows its HUD for the gallery. Start does the work
 * in a strict order: it loads the scene, initializes the manager, places both squads, starts the
 * level and then shows the presenter. The entries differ in the player's unit level or in what
 * they press afterwards. The two nested classes give the unit cards and the HUD fixed answers in
 * place of the game's own services.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Chests;
using Skirmish.AutoBattle.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Presenters;
using Skirmish.Gallery.Samples;
using Skirmish.Playtest.Duels;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Squads;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Gallery.Screens.Entries;

internal static class AutoBattleScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("AutoBattle/Hud", game => Start(game)) { Seconds = 5 },
        new("AutoBattle/HudOfLostUnits", game => Start(game, playerLevel: 1)) { Seconds = 9 },
        new("AutoBattle/Pause", game =>
        {
            Start(game);
            // Lets the battle run for four seconds, so that the pause appears over a fight in
            // progress.
            game.Wait(4);
            game.Ui.GetCreatedLayout<CoreAutoBattlerLayout>()!.component.GetButton(ButtonRole.Close).Button.Click();
        }),
    ];

    /// <summary>Starts a battle of five against five with its HUD.</summary>
    public static CoreAutoBattlerPresenter Start(
        PreparedGame game, int playerLevel = 10, Action<CoreAutoBattlerPresenter>? beforeShow = null)
    {
        var scene = game.Host.Run(() => game.Host.Scenes.Load("AutoBattler"))!;
        var manager = scene.Find<AutoBattlerManager>()!;
        var units = game.Get<IUnitUpgradeService>();
        // Forget leaves the returned task unawaited, so the squads are placed as soon as the call
        // returns.
        manager.Initialize(new AutoBattlerManager.InitializeData(Seed: 1)).Forget();
        // Only the player's level varies, while the enemy stays at 10. With playerLevel 1 the
        // player's squad is nine levels behind.
        var squads = new[] { Squad(AutoBattleSample.PlayerSquad, playerLevel), Squad(AutoBattleSample.EnemySquad, 10) };
        // Index numbers the squads in array order: the player's squad becomes group 0 and the
        // enemy's group 1. Swapping the array would swap the sides.
        foreach (var (group, squad) in squads.Index()) manager.EcsManager.PlaceSquad(group, squad);
        manager.StartLevel(new AutoBattlerManager.Start()).Forget();

        var presenters = game.Get<IPresentersService>();
        // Registered before the HUD is shown, so that the pause presenter can be found through the
        // service when the close button is clicked.
        presenters.Register(new PauseAutoBattlerPresenter(game.Ui));
        var state = new AutoBattlerService(game.Get<IConditionsService>(), new LevelChestService(), new LevelService(),
            new AutoBattlerRepository(game.Get<IRepositoryService>()));
        var hud = new CoreAutoBattlerPresenter(game.Ui, presenters, state, game.Get<IProfileManager>(),
            game.Get<ILocalizationManager>(), new SampleConditions(), game.Get<IObjectPoolsService>());
        // Gives the caller the finished presenter before it is shown, for example to subscribe
        // without missing anything that happens in Show.
        beforeShow?.Invoke(hud);
        var enemyIcon = game.Get<IProfileIconsStorage>().GetAll().Last().Icon;
        var cards = new DebugUnitsViewServiceFacade(
            new SampleLevels(), game.Ui.CommonUiData.UnitsViewService, units, Observable.Never<string>());
        // The HUD gets the same squad arrays that were placed on the field, so both agree on units
        // and levels.
        game.Host.Run(() => hud.Show(new CoreAutoBattlerPresenter.Data(11_950, 12_480, enemyIcon, manager, cards,
            new AfterAutoBattlerLevelCondition(), new AfterAutoBattlerLevelCondition(), squads[0], squads[1], LevelNumber: 18)));
        return hud;

        UpgradedUnitData[] Squad(string[] ids, int level) => [.. ids.Select(id => units.GetUpgradedUnit(id, level))];
    }

    private sealed class SampleLevels : IUnitsRepository
    {
        /// <summary>
        /// Gives 10 for any id, also when Start places the player's units at another level. Updates
        /// are dropped, so a later read returns 10 again.
        /// </summary>
        public UnitSaveData Get(string id) => new(id, 10);
        public void Update(UnitSaveData data) { }
    }

    /// <summary>All conditions are met.</summary>
    private sealed class SampleConditions : IConditionsService
    {
        public bool Check(ICondition condition) => true;
        /// <summary>
        /// Yields one true for each condition, so three conditions give three results. A null array
        /// gives an empty sequence.
        /// </summary>
        public IEnumerable<bool> Check(ICondition[]? conditions) => conditions?.Select(_ => true) ?? [];
        public void Register<T>(T processor) where T : IConditionProcessor { }
        public void Unregister<T>(T processor) where T : IConditionProcessor { }
    }
}
