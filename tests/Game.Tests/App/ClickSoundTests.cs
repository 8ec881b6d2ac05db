using Skirmish.Playtest;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;

namespace Skirmish.Game.Tests.App;

public sealed class ClickSoundTests : MenuJourneyTest
{
    [Fact]
    public void A_click_on_a_control_starts_exactly_one_sound()
    {
        StartInMenu(level: 5);
        Assert.Equal(1, SoundsOf(Game.MenuButton(MenuButtonType.Shop)));
        Assert.Equal(1, SoundsOf(Game.MenuButton(MenuButtonType.Garage)));
        Assert.Equal(1, SoundsOf(Game.Find<GarageLayout>()!.filters.Tabs[1].Button));
        Assert.Equal(0, SoundsOf(Game.Find<GarageLayout>()!.powerText));
        Assert.Equal(1, SoundsOf(Game.Get<UiController>().TopPanel.SettingsButton));
    }

    private int SoundsOf(Control control)
    {
        Game.Wait(2);
        var voices = Game.Host.Sounds.PlayingVoices.ToHashSet();
        var before = voices.Count;
        using var sampling = Frames.Every.Subscribe(_ => voices.UnionWith(Game.Host.Sounds.PlayingVoices));
        Game.Tap(control);
        Game.Wait(0.5);
        return voices.Count - before;
    }
}
