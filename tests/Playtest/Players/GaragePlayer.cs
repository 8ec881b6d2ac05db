using Skirmish.Data;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;

namespace Skirmish.Playtest.Players;

/// <summary>Puts the strongest unit of each type into the squad and upgrades it as far as the player can afford.</summary>
internal sealed class GaragePlayer(GameSession game)
{
    private readonly UiController ui = game.Get<UiController>();

    /// <summary>Goes from the menu to the garage and back, if there is anything to do there.</summary>
    /// <param name="dismissPopups">Closes what an upgrade has opened, until the condition holds.</param>
    public void Visit(Action<Func<bool>> dismissPopups)
    {
        var units = ui.CommonUiData.UnitsViewService.Units;
        var strongest = Db.Instance.User.Value.UserUnits.Keys.Select(id => units[id])
            .GroupBy(unit => unit.UnitData.Value.UnitType).Select(type => type.MaxBy(unit => unit.CombatPower.Value)!)
            .Where(unit => !IsInSquad(unit) || unit.State.Value.CanUpgrade()).ToList();
        if (strongest.Count == 0) return;

        game.Press(game.MenuButton(MenuButtonType.Garage));
        if (game.Find<GarageLayout>() is not { } garage) return;
        foreach (var unit in strongest)
        {
            OpenCard(garage, unit.Id);
            if (game.Find<CardLayout>() is not { } card) throw new DeadEndException($"The card of {unit.Id} does not open.");
            while (unit.State.Value.CanUpgrade() && game.IsReachable(card.UpgradeButton)) game.Press(card.UpgradeButton);
            if (game.IsReachable(card.UseButton)) game.Press(card.UseButton);
            dismissPopups(() => game.IsReachable(game.MenuButton(MenuButtonType.Main)));
        }
        game.Press(game.MenuButton(MenuButtonType.Main));
    }

    private static bool IsInSquad(UiUnitData unit) => Db.Instance.User.Value.SelectedUserUnits.Contains(unit.Id);

    private void OpenCard(GarageLayout garage, string unitId)
    {
        var card = garage.GetCardById(unitId)!.Object.FindInChildren<Button>()!;
        game.ScrollTo(card);
        game.Press(card);
    }
}
