/*
 * Shows tutorial pointers over the real screens. Most entries first open a screen through another
 * entry class and then hand one of its live buttons to Point, which builds the overlay on that
 * button's canvas. The two squad entries run an actual tutorial through its controller instead.
 * PreparedGame turns tutorials off at start-up, so an entry must either draw the overlay itself or
 * clear that flag.
 */
using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Presenters;
using Skirmish.LiveOps;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Tutorials;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Gallery.Screens.Entries;

internal static class TutorialScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Tutorial/Play", game => Point(MenuScreens.OpenMenu(game, level: 2).PlayButton, isDimmed: false)),
        new("Tutorial/Chest", game =>
        {
            // The chest has to exist before the menu opens, because the next line takes the first
            // available chest from the progression map.
            MenuScreens.AddChest(game, 3);
            Point(MenuScreens.OpenMenu(game, level: 4).progressionMap.AvailableLevelChests[0].takeButton);
        }),
        new("Tutorial/Garage", game =>
        {
            MenuScreens.OpenMenu(game, level: 5);
            // Counts from the end, so a menu button added after this one would move the hand to
            // the wrong place.
            Point(game.Ui.MenuButtons[^1].Button, hint: "garage_tutorial");
        }),
        new("Tutorial/Arena", game =>
        {
            ArenaScreenEntries.Start(game);
            Point(MenuScreens.OpenMenu(game, level: 12).ArenaButton, hint: "arena_tutorial_menu", rotation: 45);
        }),
        new("Tutorial/Fight", game =>
        {
            ArenaScreenEntries.OpenArena(game);
            Point(game.Ui.GetCreatedLayout<ArenaLayout>()!.ChallengeButton, hint: "arena_tutorial_fight", rotation: -45);
        }),
        new("Tutorial/Opponent", game =>
        {
            ArenaScreenEntries.OpenOpponents(game);
            var weakest = game.Ui.GetCreatedLayout<ChallengeListLayout>()!.GetMinCombatPowerMember()!;
            // The hand and the target stay on the challenge button, but the mask is set to the
            // member's whole row.
            Point(weakest.GetButton(ButtonRole.Challenge).Button, rotation: -10, mask: weakest);
        }),
        new("Tutorial/MainButton", game =>
        {
            MenuScreens.OpenMenu(game, level: 12);
            Point(game.Ui.MenuButtons[1].Button, rotation: 180);
        }),
        new("Tutorial/AutoBattle", game =>
        {
            game.SetLevel(17);
            Point(MenuScreens.OpenMenu(game, level: 17).AutoBattlerButton, hint: "auto_battler_tutorial_menu");
        }),
        new("Tutorial/Ability", game =>
        {
            AutoBattleScreens.Start(game);
            // Steps 7.1 * 60 = 426 frames, so the battle is under way before it is stopped.
            game.Wait(7.1);
            // Stops game time, so that the frames stepped later by ScreenEntry.Show do not carry
            // the battle past this moment.
            GameTime.Scale = 0;
            var cards = game.Ui.GetCreatedLayout<CoreAutoBattlerLayout>()!.UnitsView.Views.OfType<AutoBattlerCoreUnitView>();
            // Takes the fourth unit card, counted after the type filter. ElementAt throws if there
            // are fewer than four.
            Point(cards.ElementAt(3).component.GetButton(ButtonRole.Action).Button, hint: "auto_battler_tutorial_use_ability");
        }),
        new("Tutorial/SquadRoom", game => StartSquadChange(game, "Badger", "Tank", "Swift", "Breaker", "Prism")),
        new("Tutorial/SquadChange", game => StartSquadChange(game, "Badger", "Swift")),
    ];

    /// <summary>
    /// The entries differ only in the squad, five units or two. The set-up runs in beforeShow, so
    /// the tutorial is in place before the selection appears.
    /// </summary>
    private static void StartSquadChange(PreparedGame game, params string[] squad) =>
        AutoBattleSquadScreens.OpenSelection(game, squad, beforeShow: selection =>
        {
            var (presenters, flags) = (game.Get<IPresentersService>(), game.Get<IMetaRepositoryService>());
            presenters.Register(selection);
            // PreparedGame saved this flag as true. It is cleared before the controller, which
            // reads the same repository, is initialised.
            flags.Save(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL, false);
            var controller = new AutoBattlerTutorialController(
                flags, game.Ui, new InterruptionLimit(), new TutorialCanvasContainer());
            controller.Initialize([new AutoBattlerRemoveUnitTutorial(
                presenters, game.Get<IUserService>(), game.Ui, controller, game.Get<ILocalizationManager>())]);
        });

    /// <summary>
    /// Needs a button that already lies under a CanvasRoot. Without a mask argument the mask
    /// follows the button, and without a hint no text is passed.
    /// </summary>
    private static void Point(Button button, bool isDimmed = true, string? hint = null, float rotation = 0, Control? mask = null)
    {
        var overlay = new TutorialCanvasController(button.Object.FindInParents<CanvasRoot>()!, new TutorialCanvasContainer());
        overlay.Initialize();
        overlay.ShowAll();
        overlay.ShowOrHideMask(true);
        overlay.SetTutorialHandPosition(button, rotation);
        overlay.SetMask(mask ?? button);
        // Alpha 0 removes only the dimming; the mask and the hand are still set.
        overlay.TutorialGraphicRaycaster.SetBackgroundAlpha(isDimmed ? TutorialCanvasController.DEFAULT_TUTORIAL_ALPHA : 0);
        overlay.TutorialGraphicRaycaster.SetTargets(
            [button], hint == null ? null : TarnWrapper.LocalizationManager.GetLocalizedString(hint), null);
    }
}
