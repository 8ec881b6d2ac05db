namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>The strongest unit first. Equally strong units keep their order.</summary>
public sealed class UnitsCombatPowerSorting(IUnitsViewServiceFacade viewService) : ISorting<string>
{
    public IEnumerable<string> Sort(IEnumerable<string> source) =>
        source.OrderByDescending(id => viewService.GetUnit(id)!.CombatPower.Value);
}
