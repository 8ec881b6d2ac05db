/*
 * Tests the controls shown during an auto battle: ability cards, the toggles for speed and
 * automatic abilities, and the pause. The constructor starts a battle, subscribes to the
 * presenter's two outcomes and waits half a second, so a test begins in a running fight. Clicks
 * and keys go in through the host, and the effects are read from the battle's units, the clock's
 * scale and the log.
 */
using Skirmish.AutoBattle;
using Skirmish.Engine.Input;
using Skirmish.Gallery.Screens.Entries;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Ui;

public sealed class AutoBattleHudTests : ScreenTest
{
    private readonly List<string> log = [];
    private readonly CoreAutoBattlerPresenter hud;
    private readonly CoreAutoBattlerLayout screen;

    public AutoBattleHudTests()
    {
        hud = AutoBattleScreens.Start(Game);
        // The speed is noted at the moment of the event, which shows whether the clock was reset
        // before the listeners heard of the choice.
        hud.Subscribe(choice => log.Add($"left, restart {choice.IsRestart}, speed {GameTime.Scale}"));
        hud.EndLevel.Subscribe(end => log.Add($"end, win {end.IsWin}"));
        screen = Ui.GetCreatedLayout<CoreAutoBattlerLayout>()!;
        Game.Wait(0.5);
    }

    private AutoBattlerManager Manager => Game.Host.Scenes.Find<AutoBattlerManager>()!;
    private PauseAutoBattlerLayout PauseScreen => Ui.GetCreatedLayout<PauseAutoBattlerLayout>()!;

    [Fact]
    public void A_card_uses_its_ability_when_it_is_ready()
    {
        // Index 4 names the fifth card and the fifth unit alike, and the key Digit5 below belongs
        // to the same card.
        var card = (AutoBattlerCoreUnitView)screen.UnitsView.Views[4];
        var ability = Manager.EcsManager.Units[4].ActiveAbility!;
        // This click comes before the ability is ready. It must have no effect, neither now nor
        // later, or the ability would not be ready after the wait.
        Click(card);
        Game.Wait(ability.MaxCooldown);
        Assert.True(ability.IsReady);
        Click(card);
        Game.Wait(0.1);
        Assert.False(ability.IsReady);

        Game.Wait(ability.MaxCooldown);
        Game.Host.Keys.Press(Key.Digit5);
        Game.Wait(0.1);
        Assert.False(ability.IsReady);
    }

    [Fact]
    public void The_toggles_switch_speed_and_automatic_abilities()
    {
        Click(Toggle(InnerComponentRole.Inner2));
        Click(Toggle(InnerComponentRole.Inner1));
        Assert.Equal((2, true), (Game.Host.Clock.Scale, hud.IsAutoActive));
        Game.Wait(8);
        // With the automatic mode on, an ability is used as soon as it is ready, so after the wait
        // none is left unused.
        Assert.All(Manager.EcsManager.Units, unit => Assert.False(unit.ActiveAbility!.IsReady));
        Click(Toggle(InnerComponentRole.Inner2));
        Click(Toggle(InnerComponentRole.Inner1));
        Assert.Equal((1, false), (Game.Host.Clock.Scale, hud.IsAutoActive));
    }

    [Fact]
    public void A_pause_stops_the_battle_and_keeps_its_speed()
    {
        Click(Toggle(InnerComponentRole.Inner2));
        // The second round starts from the speed that the first one restored, so a pause that
        // remembered 0 or 1 instead of 2 would show.
        for (var i = 0; i < 2; i++)
        {
            Pause();
            var time = Manager.EcsManager.Time;
            Game.Wait(1);
            Assert.Equal(time, Manager.EcsManager.Time);
            Click(PauseScreen.component.GetButton(ButtonRole.Continue).Button);
            Game.Wait(0.5);
            Assert.Equal(2, Game.Host.Clock.Scale);
        }
        Assert.Empty(log);
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Escape)]
    public void A_key_opens_and_closes_the_pause(Key key)
    {
        // The same key opens, closes and opens the pause again, which makes the clock's scale 0, 1
        // and 0.
        foreach (var speed in (float[])[0, 1, 0])
        {
            Game.Host.Keys.Press(key);
            Game.Host.Keys.Release(key);
            Game.Wait(0.5);
            Assert.Equal(speed, Game.Host.Clock.Scale);
        }
    }

    [Theory]
    [InlineData(ButtonRole.Close, false)]
    [InlineData(ButtonRole.Restart, true)]
    public void Leaving_the_battle_in_a_pause_loses_it_once(ButtonRole button, bool isRestart)
    {
        // A first pause is opened and continued before the one that counts. If its subscription
        // stayed alive, the log would hold the outcome twice.
        Pause();
        Click(PauseScreen.component.GetButton(ButtonRole.Continue).Button);
        Game.Wait(0.5);
        Pause();
        Click(PauseScreen.component.GetButton(button).Button);
        Game.Wait(0.5);
        Assert.Equal([$"left, restart {isRestart}, speed 1", "end, win False"], log);
        hud.Dispose();
        Game.Wait(0.5);
        Assert.False(screen.Object.IsActive);
    }

    private Button Toggle(InnerComponentRole role) =>
        screen.component.GetInnerComponent(role).GetButton(ButtonRole.Action).Button;

    private void Pause()
    {
        Click(screen.PauseButton);
        Game.Wait(0.5);
    }
}
