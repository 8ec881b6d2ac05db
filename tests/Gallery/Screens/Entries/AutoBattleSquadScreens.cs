/*
 * Opens the squad selection that comes before an auto-battle and the result that follows it.
 * OpenSelection and OpenResult both load the battle scene, fill a sample service with a default
 * team, show a presenter through the host and wait half a second. That wait comes before the
 * entries click or drag, since they look up the created layout. DragCard needs an open selection
 * and works on its cards and on the field's spawn points.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.Subscriptions;
using Skirmish.Engine.Streams;
using Skirmish.Framework.Pools;
using Skirmish.Gallery.Samples;
using Skirmish.LiveOps.Offers;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Gallery.Screens.Entries;

/// <summary>The screens before and after an auto-battle.</summary>
internal static class AutoBattleSquadScreens
{
    /// <summary>More units than places.</summary>
    private static readonly string[] ownedUnits =
        ["Bastion", "Volcano", "Glacier", "Tempest", "Prism", "Badger", "Oracle", "Swift", "Breaker"];

    public static IEnumerable<ScreenEntry> All =>
    [
        new("AutoBattle/SquadEmpty", game => OpenSelection(game)),
        new("AutoBattle/SquadFull", game => OpenSelection(game, [.. ownedUnits.Take(5)])),
        new("AutoBattle/SquadDrag", game =>
        {
            // Three of the nine owned units go into the stored team, and the drag starts only
            // after OpenSelection has shown the layout that DragCard looks up.
            OpenSelection(game, [.. ownedUnits.Take(3)]);
            DragCard(game, card: 1, place: 4);
        }),
        new("AutoBattle/Abilities", game =>
        {
            OpenSelection(game);
            game.Ui.GetCreatedLayout<MainAutoBattlerLayout>()!.component.GetButton(ButtonRole.Info).Button.Click();
        }),
        new("AutoBattle/SquadDebug", game => OpenSelection(game, ["Tank"], isDebug: true)),
        new("AutoBattle/Win", game => OpenResult(game, isWin: true)),
        new("AutoBattle/Lose", game => OpenResult(game, isWin: false)),
        new("AutoBattle/TimeOver", game => OpenResult(game, isWin: false, isTimeOver: true)),
    ];

    /// <summary>Opens the squad selection with a stored squad. The player owns nine more units.</summary>
    public static MainAutoBattlerPresenter OpenSelection(
        PreparedGame game, string?[]? squad = null, bool isDebug = false, Action<MainAutoBattlerPresenter>? beforeShow = null)
    {
        // The units are granted before the presenter is built and shown, so that they are already
        // owned when it reads the player's collection.
        GarageScreens.Own(game, ownedUnits);
        var manager = game.Host.Run(() => game.Host.Scenes.Load("AutoBattler"))!.Find<AutoBattlerManager>()!;
        manager.Initialize(new AutoBattlerManager.InitializeData(Seed: 1)).Forget();
        var state = new SampleAutoBattlerService { Level = 16 };
        // A missing squad becomes an empty team, which is how the SquadEmpty entry gets its state.
        state.SetDefaultTeam(squad ?? []);
        var selection = new MainAutoBattlerPresenter(game.Ui, state, game.Get<IUserService>(), game.Get<IProfileManager>(),
            game.Get<ILocalizationManager>(), game.Get<IObjectPoolsService>(), game.Get<IRepositoryService>(),
            game.Get<IUnitUpgradeService>());
        // Runs after construction and before Show, so a caller can attach to the presenter in time
        // for its first events.
        beforeShow?.Invoke(selection);
        var icon = game.Get<IProfileIconsStorage>().GetAll().Last().Icon;
        game.Host.Run(() => selection.Show(new MainAutoBattlerPresenter.Data(
            game.Ui.CommonUiData.UnitsViewService, manager, new ReactiveProperty<int>(11_950), new ReactiveProperty<int>(),
            new ReactiveProperty<bool>(isDebug), icon)));
        game.Wait(0.5);
        return selection;
    }

    /// <summary>Opens the result over the field.</summary>
    public static ResultAutoBattlerPresenter OpenResult(PreparedGame game, bool isWin, bool isTimeOver = false)
    {
        // The scene serves only as the background: no manager is initialized and no squad is
        // placed on it.
        game.Host.Run(() => game.Host.Scenes.Load("AutoBattler"));
        var state = new SampleAutoBattlerService();
        state.SetDefaultTeam([.. ownedUnits.Take(5)]);
        var incomes = game.Get<IIdleIncomeService>();
        // Raises the first income to level 18, the same number that is passed to the result below.
        // An income already at 18 or higher stays as it is, and an empty list makes First throw.
        var income = incomes.GetAll().First();
        while (income.Level < 18) income.IncreaseLevel();
        var result = new ResultAutoBattlerPresenter(game.Ui, game.Get<ISubscriptionService>(), incomes, state);
        // The rewards are the same for a win, a loss and a timeout. A timeout is shown as a loss
        // with isTimeOver set.
        game.Host.Run(() => result.Show(new ResultAutoBattlerPresenter.Data(Level: 18, RewardsAdMultiplier: 1, income.Id, isWin,
            game.Get<IOffersService>(), [new CoinReward(120), new EventCoinsReward(24), new AccountLevelExpReward(5)],
            isTimeOver)));
        game.Wait(0.5);
        return result;
    }

    /// <summary>
    /// Both indexes count from zero. The pointer is pressed but not released, so the screen stays
    /// in the middle of the drag with the card over the place.
    /// </summary>
    private static void DragCard(PreparedGame game, int card, int place)
    {
        var pointers = game.Host.Pointers;
        var cards = game.Ui.GetCreatedLayout<MainAutoBattlerLayout>()!.PlayerUnitsView.Views;
        var rect = ((Control)cards[card]).Transform;
        var manager = game.Host.Scenes.Find<AutoBattlerManager>()!;
        pointers.Press(0, rect.ToScreen(rect.Rect.Center));
        game.Wait(0.1);
        // A short first move of 60 along the vertical axis separates the start of the drag from
        // the jump to the target. The waits around it let the game process the press and each move
        // in turn.
        pointers.Move(0, rect.ToScreen(rect.Rect.Center) - new Vector2(0, 60));
        game.Wait(0.1);
        // The target is a position in the world, so the battle camera projects it to the screen,
        // where pointers work. Spawn group 0 is the player's side.
        pointers.Move(0, manager.Camera.WorldToScreen(manager.SpawnPoints[0].Points[place].Transform.Position).AsVector2());
    }
}
