using Skirmish.AutoBattle;
using Skirmish.Engine.Input;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Presenters;
using Skirmish.Playtest.Duels;
using Skirmish.Publisher.Ads;
using Skirmish.Ui.AutoBattle;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Playtest.Players;

/// <summary>
/// Plays the auto-battle by pointer. It deploys the strongest units, and after a loss a squad that suits the enemy. It uses
/// every ability at once, with the button for it as soon as that is unlocked, and watches no ads.
/// </summary>
public sealed class AutoBattlePlayer(GameSession game)
{
    private const double SecondsPerStep = 0.5, MaxSecondsPerBattle = 240;

    private readonly IAutoBattlerService mode = game.Get<IAutoBattlerService>();

    /// <summary>How often the current level was lost.</summary>
    public int Losses { get; set; }

    private BaseLayout? TopScreen => game.Get<UiController>().GetTopLayout();

    /// <summary>Goes from the menu to the entry screen. Returns null while the mode is closed.</summary>
    public AutoBattlerPreviewLayout? Open()
    {
        new CampaignPlayer(game).ReturnToMenu();
        if (!mode.IsStarted) return null;
        StepUntil(() => IsReady<AutoBattlerPreviewLayout>(ButtonRole.Open), () =>
        {
            // The first visit's tutorial leads to the patrol.
            if (TopScreen is IdleIncomeLayout) Press(ButtonRole.Close);
            if (game.Find<MainLayout>()?.AutoBattlerButton is { } button && game.IsReachable(button)) game.Press(button);
        });
        return game.Find<AutoBattlerPreviewLayout>();
    }

    /// <summary>Plays one battle, from the entry screen back to it. Returns whether it was won.</summary>
    public bool PlayBattle()
    {
        var level = mode.GetLevelNumber();
        var hasResult = false;
        StepUntil(() => hasResult && IsReady<AutoBattlerPreviewLayout>(ButtonRole.Open), () =>
        {
            switch (TopScreen)
            {
                case AutoBattlerPreviewLayout: Press(ButtonRole.Open); break;
                case IdleIncomeLayout: Press(ButtonRole.Close); break;
                case MainAutoBattlerLayout screen:
                    if (Losses > 0) DeployAgainstEnemy(screen);
                    else Press(ButtonRole.Action);
                    Press(ButtonRole.Continue);
                    break;
                case CoreAutoBattlerLayout screen: UseAbilities(screen); break;
                case ResultAutoBattlerLayout:
                    hasResult = true;
                    Press(mode.GetLevelNumber() > level ? ButtonRole.Claim : ButtonRole.Back);
                    break;
            }
        });
        var isWon = mode.GetLevelNumber() > level;
        Losses = isWon ? 0 : Losses + 1;
        return isWon;
    }

    /// <summary>Presses the button of the top screen that can be reached: a tall and a wide window can have one each.</summary>
    public bool Press(ButtonRole role)
    {
        if (FindButton(role) is not { } button) return false;
        game.Press(button);
        return true;
    }

    private void UseAbilities(CoreAutoBattlerLayout screen)
    {
        if (mode.IsAutoUseAbility) return;
        if (game.Get<IConditionsService>().Check(game.Get<AutoBattlerConfig>().AutoEnableCondition))
            game.Press(screen.component.GetInnerComponent(InnerComponentRole.Inner1).GetButton(ButtonRole.Action).Button);
        else
            for (var key = Key.Digit1; key <= Key.Digit5; key++) game.PressKey(key);
    }

    private void DeployAgainstEnemy(MainAutoBattlerLayout screen)
    {
        var cards = screen.PlayerUnitsView.Views.OfType<AutoBattlerMainUnitView>().ToDictionary(card => card.Data!.Id);
        var units = cards.Values.Select(card => card.Data!).OrderByDescending(unit => unit.CombatPower.Value);
        var squad = new SquadPlanner(game.Host.Log, game.Host.Random).Choose(
            units.Select(unit => unit.UnitData.Value), mode.GetCurrentLevelData().Units, Losses);
        string[] deployed = [.. game.Get<IPresentersService>().Get<MainAutoBattlerPresenter>().PlayerSelectCommand.Selected];
        foreach (var id in deployed) Click(id);
        foreach (var unit in squad) Click(unit.Id);

        void Click(string id)
        {
            var button = cards[id].component.GetButton(ButtonRole.Action).Button;
            screen.PlayerUnitsScrollRect.ScrollTo(button.Transform, fraction: 1);
            game.Wait(0.1);
            game.Tap(button);
        }
    }

    private bool IsReady<T>(ButtonRole role) where T : BaseLayout => TopScreen is T && FindButton(role) != null;

    private Button? FindButton(ButtonRole role) => TopScreen?.Object.GetComponent<StatefulComponent>()?.Buttons
        .Where(reference => reference.Role == (int)role).Select(reference => reference.Button).FirstOrDefault(game.IsReachable);

    /// <summary>Repeats the step, and meanwhile follows the tutorials.</summary>
    public void StepUntil(Func<bool> isDone, Action step)
    {
        for (var start = game.Seconds; !isDone() && game.Errors.Count == 0; game.Wait(SecondsPerStep))
        {
            if (game.Seconds - start > MaxSecondsPerBattle)
                throw new DeadEndException($"The auto-battle is stuck on {TopScreen?.GetType().Name}.");
            if (game.Find<TutorialGraphicRaycaster>() is { } tutorial)
            {
                if (tutorial.Hand.IsActive) game.Continue(GameSession.CenterOf(tutorial.Hand));
            }
            else if (game.Find<AdCard>() is { } ad)
            {
                if (game.IsReachable(ad.closeButton)) game.Tap(ad.closeButton);
            }
            else step();
        }
    }
}
