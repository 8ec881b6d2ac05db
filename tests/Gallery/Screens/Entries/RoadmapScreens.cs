/*
 * Lists the auto-battle entry screen at different levels, the same screen after a win, and its
 * button in the main menu. Open prepares the user level, idle income, clock and level index before
 * Show brings up the presenter. Win runs Open, clears the UI, completes the level and calls Show
 * again. Several win entries repeat the same steps and differ only in Seconds, to catch different
 * moments of the animation.
 */
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.AutoBattle.Levels;
using Skirmish.AutoBattle.Preview;
using Skirmish.Data.Debugging;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Presenters;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.Gallery.Screens.Entries;

/// <summary>The auto-battle's entry screen.</summary>
internal static class RoadmapScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("AutoBattle/MenuButton", game => OpenMenu(game, level: 30)) { Seconds = 1.5 },
        new("AutoBattle/MenuButtonLocked", game => OpenMenu(game, level: 12)) { Seconds = 1.5 },
        new("AutoBattle/Entry", game => Open(game, level: 1)),
        new("AutoBattle/EntryLater", game => Open(game, level: 8)),
        new("AutoBattle/EntryGrandSquad", game => Open(game, level: 10)),
        new("AutoBattle/EntryDesert", game => Open(game, level: 11)),
        new("AutoBattle/EntrySnow", game => Open(game, level: 30)),
        new("AutoBattle/EntryChest", game => Open(game, level: 6)),
        new("AutoBattle/EntryFullIncome", game => Open(game, level: 5, incomeHours: 9)),
        new("AutoBattle/EntryForDevelopers", game =>
        {
            // Switched on before the screen opens, so it is already in force when the presenter is
            // shown.
            game.Get<IDebugService>().ChangeDebugState(true);
            Open(game, level: 2);
        }),
        new("AutoBattle/EntryWin", game => Win(game, level: 3)) { Seconds = 0.3 },
        new("AutoBattle/EntryWinChange", game => Win(game, level: 3)) { Seconds = 1.3 },
        new("AutoBattle/EntryWinGlide", game => Win(game, level: 3)) { Seconds = 2.6 },
        new("AutoBattle/EntryWinOverGrandSquad", game => Win(game, level: 10)) { Seconds = 1.6 },
        new("AutoBattle/EntryWinEnd", game => Win(game, level: 3)) { Seconds = 4.5 },
    ];

    /// <param name="level">The number of the next level, from 1.</param>
    public static AutoBattlerPreviewPresenter Open(PreparedGame game, int level, double incomeHours = 5.2)
    {
        game.SetLevel(30);
        // Started before the clock moves, so the income has been running for incomeHours when the
        // screen opens; the default 5.2 is 5 hours 12 minutes.
        game.Get<IIdleIncomeService>().GetAll().First().TryStart();
        game.Get<IDatetimeService>().SetOffset(TimeSpan.FromHours(incomeHours));
        // The service counts from 0, so level 10 is stored as 9.
        game.Get<ILevelService>().SetLevel("auto_battler_sequence", level - 1);
        // The preview may still be inactive, hence includeInactive. Win shows the screen again
        // without this reset, so its second showing can follow on from the first.
        game.Host.Scenes.Find<AutoBattlerPreview>(includeInactive: true)!.ResetPrevLevelIndex();
        return Show(game);
    }

    /// <summary>Opens the screen after a win.</summary>
    public static AutoBattlerPreviewPresenter Win(PreparedGame game, int level)
    {
        Open(game, level);
        // The first showing must be gone before the level is completed, so that the win is seen on
        // a fresh showing.
        game.Host.Run(() => game.Ui.HideAllAndClear(isAllUi: true));
        game.Get<IAutoBattlerService>().CompleteLevel();
        return Show(game);
    }

    private static void OpenMenu(PreparedGame game, int level)
    {
        // MenuScreens.OpenMenu changes only the displayed level, so the user's level is set here;
        // it is what separates the locked entry at 12 from the open one at 30.
        game.SetLevel(level);
        MenuScreens.OpenMenu(game, level);
    }

    public static AutoBattlerPreviewPresenter Show(PreparedGame game) => game.Host.Run(() =>
        game.Get<IPresentersService>().Show<AutoBattlerPreviewPresenter>(new AutoBattlerPreviewPresenter.Data(false)));
}
