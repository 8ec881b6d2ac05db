/*
 * Covers the main menu and the screens around it: victory, rating, settings, purchases and short
 * messages. The tests open a screen through MenuScreens, ScreenList or Game, act by clicks and
 * keys, and let time pass with Game.Wait. Results arrive through subscriptions made before the
 * action, or are read from the scenes and from global state such as GameTime and GameSettings.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Engine.Input;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Tweening;
using Skirmish.Gallery.Screens;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Publisher;
using Skirmish.Ui.Menu;

namespace Skirmish.Game.Tests.Ui;

public sealed class MenuTests : ScreenTest
{
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void A_key_leads_on_from_a_victory_without_an_ad(Key key)
    {
        var hasLeft = false;
        var ads = 0;
        Game.Host.Broker.Receive<LoadNextLevelData>().Subscribe(_ => hasLeft = true);
        // Counts requests for rewarded ads, so a key that pressed the ad button instead of the
        // plain way on would show up here.
        Game.Get<IAdsService>().OnRewardedRequested += _ => ads++;
        ScreenList.All.Single(entry => entry.Name == "Results/Win").Show(Game);
        Game.Host.Keys.Press(key);
        Game.Host.Keys.Release(key);
        Game.Wait(2);
        Assert.Equal((true, 0), (hasLeft, ads));
    }

    [Fact]
    public void A_habitual_Enter_postpones_the_rating_and_chooses_no_star()
    {
        MenuScreens.OpenMenu(Game, level: 12);
        Game.Host.Keys.Press(Key.Tab);
        var rating = MenuScreens.OpenRateUs(Game);
        // Nothing has the focus at first, so an Enter meant for the previous screen hits no
        // button. After the wait the focus is on the button for later, where Enter postpones and
        // gives no stars.
        Assert.Null(Game.Host.KeyboardFocus.Control);
        Game.Wait(3);
        Assert.Equal(rating.laterButton, Game.Host.KeyboardFocus.Control);
    }

    [Fact]
    public void Earned_chests_emit_per_click_and_play_emits_once_also_after_an_overlay()
    {
        var (levels, chests) = (new List<int>(), new List<int>());
        // The chest is added before the menu opens, so that the map is built with it.
        MenuScreens.AddChest(Game, 10);
        var menu = MenuScreens.OpenMenu(Game, level: 12);
        menu.Subscribe<StartLevelData>(level => levels.Add(level.LevelIndex));
        menu.Subscribe<UserLevelChest>(chest => chests.Add(chest.LevelIndex));
        // Opening and closing the settings puts an overlay over the menu and removes it, after
        // which its subscriptions must still work.
        Click(Ui.TopPanel.SettingsButton);
        Game.Wait(0.5);
        PressEscape();

        // Clicks all points, including those without a chest. Chest 10 must still be emitted just
        // once over the whole test, and two clicks on Play must start the level once.
        foreach (var point in menu.progressionMap.points) Click(point);
        Click(menu.PlayButton);
        Click(menu.PlayButton);
        Click(menu.progressionMap.AvailableLevelChests[0]);

        Assert.Equal([10], chests);
        Assert.Equal([12], levels);
    }

    [Fact]
    public void A_full_column_drops_its_oldest_optional_buttons_and_keeps_the_configured_order()
    {
        // Four buttons compete for two places. The ids in ShuffleIds may be dropped; "a" is not
        // among them and stays, although it has the earliest date.
        var config = new MainLayoutConfig
        {
            LeftColumnIds = ["d", "c", "b", "a"],
            LeftColumnMaxSize = 2,
            ShuffleIds = ["d", "c", "b"],
        };
        // "e" has a source but no place in the configured column, so it must not appear.
        SideButtonSource[] sources = [.. "abcde".Select(id => new SideButtonSource($"{id}", (column, _) => Create(column, id)))];
        var menu = MenuScreens.OpenMenu(Game, level: 12);
        menu.sideColumns.CreateOffersButton(sources, config, Ui.CommonUiData);
        Game.Wait(3);

        var shown = menu.sideColumns.leftOfferButtonsParent.Object.Children.Where(child => child.IsActive);
        // Of the optional buttons, b and c start before d and are dropped. The remaining two
        // follow the configured order, d before a, not their dates.
        Assert.Equal(["d", "a"], shown.Select(child => child.Name));
        Assert.Equal(2, menu.MainButtons.Count);
        Assert.False(menu.sideColumns.rightOfferButtonsParent.IsActive);

        static MainButton Create(SceneObject column, char id)
        {
            // The letter's character code serves as a number of days, so later letters get later
            // start dates: a is day 97, d is day 100.
            var button = new DatedButton(DateTime.UnixEpoch.AddDays(id)).Named($"{id}");
            button.With(button.scaleTweener = new ScaleTweener { isLoop = false });
            column.GetComponent<Control>()!.Has(button);
            return button;
        }
    }

    [Fact]
    public void Settings_stop_game_time_and_store_a_toggle()
    {
        var settings = Game.OpenSettings();
        Assert.Equal(0, GameTime.Scale);
        Click(settings.musicButton);
        PressEscape();

        // Closing the settings must restore the time scale, or the game would stay frozen behind
        // them.
        Assert.Equal(1, GameTime.Scale);
        Assert.False(GlobalAudioManager.IsAudioGroupPlay("music"));
        // Reopening shows that the toggle was stored and not just changed on the closed screen.
        Assert.False(Game.OpenSettings().musicButton.Value);
    }

    [Fact]
    public void Settings_quit_the_game()
    {
        Click(Game.OpenSettings().quitButton);
        Assert.True(Game.Host.Display.IsClosing);
    }

    [Fact]
    public void Purchases_are_restored_after_a_question_and_the_result_is_shown()
    {
        var answers = new List<IInAppPurchasesRestoreResult>();
        Game.Get<IInAppService>().PurchasesRestoreResult += answers.Add;
        Click(Game.OpenSettings().restorePurchases);
        Game.Wait(1);
        // The first click asks a question. No restore may have run before it is answered with yes.
        Assert.Empty(answers);
        Click(Game.Host.Scenes.Find<RestorePurchasesScreen>()!.yesButton);
        Game.Wait(0.1);
        Assert.IsType<InAppPurchasesRestoreSuccess>(Assert.Single(answers));
        Assert.Contains("restored", Game.Host.Scenes.Find<ExceptionMessageView>()!.label.Text);
    }

    [Fact]
    public void Each_message_replaces_the_previous_one()
    {
        foreach (var text in new[] { "first", "second", "third" })
        {
            Game.Host.Post(() => ExceptionMessageView.Message(text));
            Game.Wait(0.3);
            // Earlier messages may still exist while inactive, so the active ones are counted.
            var message = Assert.Single(Game.Host.Scenes.FindAll<ExceptionMessageView>(), message => message.IsActive);
            Assert.Equal((text, "MessagesCanvas"), (message.label.Text, message.Object.Parent?.Name));
        }
        Game.Wait(3);
        Assert.Null(Game.Host.Scenes.Find<ExceptionMessageView>());
    }

    [Fact]
    public void Recording_can_be_switched_off_and_on_if_there_is_any()
    {
        Assert.False(Game.OpenSettings().usageDataRow.IsActive);
        PressEscape();
        // Settings are replaced while the screen is closed, because the row's visibility is
        // checked on the next opening.
        GameSettings.Current = GameSettings.Current with { TrackEvents = true };
        var settings = Game.OpenSettings();
        // Starts with off, since recording is on when the screen opens. The stored consent and the
        // toggle must agree after each click.
        foreach (var isOn in new[] { false, true })
        {
            Click(settings.withdrawConsentButton);
            Assert.Equal((isOn, isOn), (TarnWrapper.GdprManager.GetGdprStatus(), settings.withdrawConsentButton.Value));
        }
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void The_rating_popup_answers_once_however_it_is_closed()
    {
        var rates = new List<int>();
        Game.Host.Broker.Receive<CustomRateUsShown>().Subscribe(answer => rates.Add(answer.Rate));

        var popup = MenuScreens.OpenRateUs(Game);
        // The third star stands for a rate of 3. Pressing rate leads to a consent question first,
        // so the answer is sent after that question has been declined.
        Click(popup.stars[2].Button);
        Click(popup.rateButton);
        Game.Wait(0.5);
        Assert.Empty(rates);
        Click(popup.declineConsentButton);
        Game.Wait(0.5);

        // Without a star there is nothing to send, so the button is disabled and closing with
        // Escape answers 0.
        Assert.False(MenuScreens.OpenRateUs(Game).rateButton.IsInteractable);
        Game.Wait(2);
        PressEscape();

        Click(MenuScreens.OpenRateUs(Game).stars[4].Button);
        // The popup is removed from outside with five stars chosen but not confirmed, which must
        // also count as 0.
        Game.Host.Run(() => Ui.HideAllAndClear(isAllUi: false));
        Game.Wait(0.5);
        // One entry per popup proves that no way of closing answers twice or not at all.
        Assert.Equal([3, 0, 0], rates);
    }

    /// <summary>
    /// Gives a button a chosen start time, by which the column decides what is oldest.
    /// </summary>
    private sealed class DatedButton(DateTime start) : MainButton
    {
        public override DateTime GetStartTime() => start;

        protected override void Click()
        {
        }
    }
}
