using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.LiveOps.Rewards;
using Skirmish.Playtest;
using Skirmish.Playtest.Players;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.AutoBattle.Tutorials;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;
using static Skirmish.Data.Constants.TutorialConstants;

namespace Skirmish.Game.Tests.App;

public sealed class AutoBattlerTutorialJourneyTests : MenuJourneyTest
{
    private const int FirstLevel = 17;

    private TutorialGraphicRaycaster? Overlay => Game.Find<TutorialGraphicRaycaster>();
    private BaseLayout? TopScreen => Game.Get<UiController>().GetTopLayout();
    private AutoBattlerTutorialController Tutorials => Game.Get<AutoBattlerTutorialController>();

    [Fact]
    public void The_hand_leads_through_the_first_fight_ability_squad_change_and_income()
    {
        StartWithNewMode();
        PressHandsUntil<MainAutoBattlerLayout>();
        PressHand();
        Game.Press(Button<MainAutoBattlerLayout>(ButtonRole.Continue)); // Four units are missing.
        PressHandsUntil<CoreAutoBattlerLayout>();
        Assert.Equal(5, Game.Service<IAutoBattlerService>().DefaultUnits.Count(id => id != null));
        WaitForHand();
        Assert.Equal(0, Game.Host.Clock.Scale);
        PressHand();
        Assert.True(IsCompleted(IS_AUTO_BATTLER_USE_ABILITY_TUTORIAL_COMPLETED_KEY));

        LeaveFight();
        Own("Bastion");
        Game.Press(Button<AutoBattlerPreviewLayout>(ButtonRole.Open));
        WaitForHand();
        PressHand();
        Assert.Equal(4, Game.Find<AutoBattlerManager>()!.EcsManager.Units.Count(unit => unit.Group == 0));
        PressHand();
        Assert.Contains(Game.Find<AutoBattlerManager>()!.EcsManager.Units, unit => unit is { Id: "Bastion", Group: 0 });
        Assert.Null(Overlay);

        MoveClock(TimeSpan.FromHours(9));
        Game.Press(Button<MainAutoBattlerLayout>(ButtonRole.Close));
        PressHandsUntil<IdleIncomeLayout>();
        PressHand();
        Assert.True(IsCompleted(IS_AUTO_BATTLER_INCOME_TUTORIAL_COMPLETED_KEY));
    }

    [Fact]
    public void A_player_who_skips_each_hand_fights_without_help()
    {
        StartWithNewMode();
        Dismiss();
        OpenMode();
        WaitForHand();
        Game.Tap(Button<AutoBattlerPreviewLayout>(ButtonRole.Close));
        Game.Wait(1);
        OpenMode();
        Assert.Null(Overlay);
        Game.Press(Button<AutoBattlerPreviewLayout>(ButtonRole.Open));
        Assert.Null(Overlay);
        Game.Press(Button<MainAutoBattlerLayout>(ButtonRole.Action));
        Game.Press(Button<MainAutoBattlerLayout>(ButtonRole.Continue));
        Assert.True(IsCompleted(IS_AUTO_BATTLER_MAIN_TUTORIAL_COMPLETED_KEY));
        Dismiss();
        Assert.Equal(1, Game.Host.Clock.Scale);
        LeaveFight();
        Assert.Null(Overlay);
        Game.Press(Button<AutoBattlerPreviewLayout>(ButtonRole.Close));
        Game.Wait(2);
        Assert.NotEqual(Game.Find<MainLayout>()!.AutoBattlerButton, Overlay?.Targets[0]);
    }

    [Fact]
    public void The_close_button_works_while_the_hand_fills_the_squad()
    {
        StartWithNewMode();
        PressHandsUntil<MainAutoBattlerLayout>();
        WaitForHand();
        Game.Tap(Button<MainAutoBattlerLayout>(ButtonRole.Close));
        Game.Host.Run(() => Frames.Until(() => TopScreen is AutoBattlerPreviewLayout { IsShowed: true }));
        Assert.Null(Overlay);
    }

    [Fact]
    public void After_quitting_in_any_step_the_mode_leads_to_the_fight_again()
    {
        StartWithNewMode();
        foreach (var steps in (int[])[1, 2, 6])
        {
            for (var i = 0; i < steps; i++) PressHand();
            Start();
            new CampaignPlayer(Game).ReturnToMenu();
            Assert.Null(Overlay);
            OpenMode();
        }
        PressHandsUntil<CoreAutoBattlerLayout>();
    }

    [Fact]
    public void The_mode_and_its_hand_ignore_a_unit_that_the_content_no_longer_defines()
    {
        StartWithNewMode();
        var user = Me;
        user.allUserUnits.units[^1] = new UserUnit("Zeppelin", 4);
        Game.Get<IRepositoryService>().Inner("user_data").Build().Save("user", user);
        Start();
        WaitForMenuHand();
        PressHandsUntil<CoreAutoBattlerLayout>();
        WaitForHand();
        PressHand();

        LeaveFight();
        Own("Bastion");
        Game.Press(Button<AutoBattlerPreviewLayout>(ButtonRole.Open));
        WaitForHand();
        PressHand();
        Assert.Contains(Game.Find<AutoBattlerManager>()!.EcsManager.Units, unit => unit is { Id: "Bastion", Group: 0 });
        Assert.Equal(4, Me.UserUnits["Zeppelin"].Level);
    }

    private void StartWithNewMode()
    {
        StartInMenu(FirstLevel);
        Own("Helicopter", "Hovercraft", "Buffer", "Badger");
        Game.Get<ICommonRepository>().IsArenaTutorialComplete = true;
        SkipTutorials(false);
        Start();
        WaitForMenuHand();
    }

    /// <summary>Follows the older menu tutorials until the hand points at the mode's button.</summary>
    private void WaitForMenuHand()
    {
        using var interruptions = AllowAllInterruptions();
        new CampaignPlayer(Game).DismissScreensUntil(() =>
            Overlay?.Targets is [var target] && target == Game.Find<MainLayout>()?.AutoBattlerButton);
        Game.Wait(0.5);
    }

    private void OpenMode()
    {
        Game.Press(Game.Find<MainLayout>()!.AutoBattlerButton);
        Game.Wait(1);
    }

    private void Dismiss()
    {
        WaitForHand();
        Game.PressEscape();
        Game.Wait(0.5);
        Assert.Null(Overlay);
    }

    private bool IsCompleted(string key) => Tutorials.IsTutorialCompleted(key);

    private void Own(params string[] units)
    {
        Game.Get<IRewardsService>().Receive([.. units.Select(id => new TokenReward(1, id))], "test");
        Db.Instance.SyncUser();
    }

    private void LeaveFight()
    {
        Game.PressEscape();
        Game.Wait(1);
        Game.Press(Button<PauseAutoBattlerLayout>(ButtonRole.Close));
        Game.Host.Run(() => Frames.Until(() => TopScreen is AutoBattlerPreviewLayout { IsShowed: true }));
        Game.Wait(1);
    }

    private Button Button<T>(ButtonRole role) where T : BaseLayout =>
        Assert.IsType<T>(TopScreen).Object.GetComponent<StatefulComponent>()!.GetButtons(role).Select(button => button.Button)
            .First(button => button.IsUsable);

    private void WaitForHand() => Game.Host.Run(() => Frames.Until(() => Overlay is { Hand.IsActive: true }), maxFrames: 3600);

    private void PressHand()
    {
        Game.Tap(Overlay!.Hand);
        Game.Wait(1);
    }

    private void PressHandsUntil<T>() where T : BaseLayout
    {
        for (var presses = 0; TopScreen is not T && presses < 20; presses++)
        {
            WaitForHand();
            PressHand();
        }
        Assert.IsType<T>(TopScreen);
    }
}
