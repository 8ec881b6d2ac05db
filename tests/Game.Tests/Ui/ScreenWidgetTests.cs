/*
 * Checks duration text, the click lock of SimpleButton and the wait for a popup, the latter two by
 * clicking screens opened in the started game.
 */
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Game.Tests.Ui;

public sealed class ScreenWidgetTests : ScreenTest
{
    /// <summary>
    /// 93,784.5 seconds are 86,400 + 7,200 + 180 + 4.5, so one day and 02:03:04, with the half
    /// second cut off.
    /// </summary>
    [Theory]
    [InlineData(93_784.5, "1d 02:03:04")]
    [InlineData(3_540.5, "00:59:00")]
    public void A_duration_has_a_day_part_only_from_one_day_on(double seconds, string expected) =>
        Assert.Equal(expected, TimeSpan.FromSeconds(seconds).ToLocalizedString());

    [Fact]
    public void A_simple_button_ignores_clicks_for_half_a_second_even_while_the_game_is_paused()
    {
        var home = Game.Open<Home>();
        home.button.With(new SimpleButton());
        // At scale 0 the lock can end only by unscaled time. The first and third clicks count; the
        // second falls inside the half second.
        Game.Host.Clock.Scale = 0;
        Click(home.button);
        Click(home.button);
        Game.Wait(0.5);
        Click(home.button);
        Assert.Equal(2, home.Clicks);
    }

    [Fact]
    public void Waiting_for_a_close_or_an_action_returns_whichever_comes_first()
    {
        var popup = Game.Open<Popup>();
        var acted = popup.WaitCloseOrActionAsync(popup.button.OnClick.Select(_ => 7));
        // This source never emits, so only the hide can end the wait, and the value is the int
        // default 0.
        var closed = popup.WaitCloseOrActionAsync(Observable.Never<int>());
        Click(popup.button);
        popup.ForceHide();
        Assert.Equal((true, 7), Game.Host.Run(() => acted));
        Assert.Equal((false, 0), Game.Host.Run(() => closed));
    }
}
