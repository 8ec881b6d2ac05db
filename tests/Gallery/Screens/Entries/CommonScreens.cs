/*
 * Shows the main menu in several states, together with the tooltips, messages, confirmations and
 * waiting view that can lie over any screen. OpenMenu opens the menu at level 12 and returns the
 * transform of its play button, which tooltips point at and rewards fly from. Entries open the
 * menu first and then change it through the game's interface or services, so the change arrives at
 * a menu that is already visible.
 */
using Skirmish.Data.Rewards;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Messages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Toolkit.Waiting;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Screens.Entries;

internal static class CommonScreens
{
    private const string Explanation =
        "Win battles to fill the chest. A full chest holds coins and tokens, and tokens upgrade the units of your squad.";

    public static IEnumerable<ScreenEntry> All =>
    [
        new("Menu/Locked", game =>
        {
            game.SetLevel(2);
            MenuScreens.OpenMenu(game, level: 2);
        }),
        new("Menu/Dots", game =>
        {
            OpenMenu(game);
            // The buttons belong to the open menu, so OpenMenu has to come first. Each one gets a
            // dot, and the first is highlighted as well.
            foreach (var button in game.Ui.MenuButtons) button.ChangeNotificationState(true);
            game.Ui.MenuButtons[0].Highlight();
            game.Ui.TopPanel.SettingsButtonNotification.Object.SetActive(true);
        }),
        new("Menu/Vip", game =>
        {
            OpenMenu(game);
            // Added after the menu has opened, so the entry also exercises the update of a visible
            // menu.
            game.Get<ISubscriptionService>().AddDuration("vip_subscription", TimeSpan.FromHours(150));
        }),
        new("Menu/AllCurrencies", game =>
        {
            OpenMenu(game);
            game.Ui.ShowOrHideSettingsButton(false, null);
            // The flags are combined into one value, so a single call shows all four counters at
            // once.
            game.Ui.ShowOrHideCounters(
                CounterType.Soft | CounterType.Hard | CounterType.ArenaCoins | CounterType.EventCoins, true, isForce: true);
        }),
        new("Menu/FlyingRewards", game =>
        {
            // The play button is kept as the starting point of each reward's flight.
            var source = OpenMenu(game);
            foreach (var reward in new IClientReward[] { new AccountLevelExpReward(10), new CoinReward(500),
                new DiamondReward(6) })
            {
                game.Grant(reward, source);
                // Staggers the three grants by 0.1 seconds, so that the rewards are at different
                // points of their flight. The entry's short Seconds value keeps them in the air.
                game.Wait(0.1);
            }
        }) { Seconds = 0.26 },
        new("Menu/LevelUp", game => game.Grant(new AccountLevelExpReward(60), OpenMenu(game))) { Seconds = 1.6 },
        new("Tooltip/Above", game => TextPopup.Show(OpenMenu(game), Explanation, true, TextAlign.Left)),
        new("Tooltip/Below", game =>
        {
            OpenMenu(game);
            TextPopup.Show(game.Ui.TopPanel.SettingsButton.Transform, "Sound, music and language", true, TextAlign.Center);
        }),
        new("Tooltip/Explanation", game =>
        {
            OpenMenu(game);
            // Moves the pointer without pressing it, so the explanation opens by hovering. The
            // origin of the image's own space is converted to the screen position that the pointer
            // needs.
            game.Host.Pointers.Move(0, game.Ui.TopPanel.AccountLevelCounter.profileImage.Transform.ToScreen(Vector2.Zero));
        }),
        new("Message", _ => ExceptionMessageView.Message("not_enough_currency")) { Seconds = 0.4 },
        new("Confirmation/Question", game =>
        {
            OpenMenu(game);
            // Passes plain text, while the information entry passes text keys. Both callbacks are
            // null, so no action is attached to either button.
            game.Open<ConfirmationLayout, ConfirmationLayoutData>(
                new("Are you sure?", "Buy the epic chest for 240 diamonds?", "Cancel", "Buy", null, null));
        }),
        new("Confirmation/Information", game => game.Open<ConfirmationLayout, InformationLayoutData>(new(
            "no_internet_connection_description_header", "no_internet_connection_description", "button_continue", null, false))),
        new("Info", game => game.Open<InfoLayout, InfoLayoutData>(new("Level chest", $"{Explanation}\n\n{Explanation}"))),
        new("Waiting", game =>
        {
            OpenMenu(game);
            // The delay of 30 seconds is longer than the entry's 5.5, so the task is not awaited
            // and the view is still up at the end.
            WaitingView.Show(delay: 30).Forget();
        }) { Seconds = 5.5 },
    ];

    /// <summary>Opens the main menu and returns a control in it, for tooltips to point at and rewards to fly from.</summary>
    public static RectTransform OpenMenu(PreparedGame game) => MenuScreens.OpenMenu(game, level: 12).PlayButton.Transform;
}
