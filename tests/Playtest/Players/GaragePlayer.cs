using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;

namespace Skirmish.Playtest.Players;

/// <summary>Puts the strongest unit of each type into the squad and upgrades units, by pointer.</summary>
internal sealed class GaragePlayer(GameSession game)
{
    private readonly UiController ui = game.Get<UiController>();

    private IEnumerable<UiUnitData> Units =>
        Db.Instance.User.Value.UserUnits.Keys.Select(id => ui.CommonUiData.UnitsViewService.Units[id]);

    private IEnumerable<UiUnitData> Strongest =>
        Units.GroupBy(unit => unit.UnitData.Value.UnitType).Select(type => type.MaxBy(unit => unit.CombatPower.Value)!);

    /// <summary>
    /// Goes from the menu to the garage and back, if there is anything to do there. It upgrades the strongest unit of each type.
    /// </summary>
    /// <param name="dismissPopups">Closes what an upgrade has opened, until the condition holds.</param>
    public void Visit(Action<Func<bool>> dismissPopups) =>
        Handle([.. Strongest.Where(unit => !IsInSquad(unit) || unit.State.Value.CanUpgrade())], dismissPopups);

    /// <summary>
    /// Upgrades all units, first those that their tokens make strongest. Returns true if the coins for the next one are missing.
    /// </summary>
    public bool UpgradeAll(Action<Func<bool>> dismissPopups)
    {
        while (game.Errors.Count == 0)
        {
            var next = Units.Where(unit => unit.State.Value is { IsMaxLevel: false } state && state.IsEnoughTokens())
                .MaxBy(GetReachablePower);
            if (next?.State.Value.CanUpgrade() != true) return next != null;
            dismissPopups(() => game.IsReachable(game.MenuButton(MenuButtonType.Garage)));
            var power = next.CombatPower.Value;
            Handle([next], dismissPopups);
            if (next.CombatPower.Value == power)
                throw new DeadEndException($"{next.Id} cannot be upgraded. {game.Get<UiController>().GetTopLayout()}");
        }
        return false;
    }

    private static bool IsInSquad(UiUnitData unit) => Db.Instance.User.Value.SelectedUserUnits.Contains(unit.Id);

    private int GetReachablePower(UiUnitData unit)
    {
        var owned = Db.Instance.User.Value.UserUnits[unit.Id];
        var level = game.Get<IUnitUpgradeService>().GetLevelByTokens(unit.Id, owned.Level, owned.Tokens);
        return game.Get<ICombatPowerCalculator>().Calculate(unit.Id, level);
    }

    private void Handle(IReadOnlyCollection<UiUnitData> units, Action<Func<bool>> dismissPopups)
    {
        if (units.Count == 0) return;
        game.Press(game.MenuButton(MenuButtonType.Garage));
        if (game.Find<GarageLayout>() is not { } garage) return;
        foreach (var unit in units)
        {
            OpenCard(garage, unit.Id);
            if (game.Find<CardLayout>() is not { } card) throw new DeadEndException($"The card of {unit.Id} does not open.");
            while (unit.State.Value.CanUpgrade() && game.IsReachable(card.UpgradeButton)) game.Press(card.UpgradeButton);
            if (Strongest.Contains(unit) && game.IsReachable(card.UseButton)) game.Press(card.UseButton);
            dismissPopups(() => game.IsReachable(game.MenuButton(MenuButtonType.Main)));
        }
        game.Press(game.MenuButton(MenuButtonType.Main));
    }

    private void OpenCard(GarageLayout garage, string unitId)
    {
        var card = garage.GetCardById(unitId)!.Object.FindInChildren<Button>()!;
        game.ScrollTo(card);
        game.Press(card);
    }
}
