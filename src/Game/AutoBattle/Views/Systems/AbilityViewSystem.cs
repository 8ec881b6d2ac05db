using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>Shows the icon of an ability above the unit that uses it.</summary>
internal sealed class AbilityViewSystem(UnitsContainer units, SpriteAtlas icons)
    : BattleViewSystem(units, BattleEventType.AbilityUsed)
{
    protected override void Show(in BattleEvent change, UnitBehaviour target)
    {
        var used = change.AbilityWrapper!;
        target.abilityIcon.Render(icons[used.IconId], used.Ability.AbilityType == AbilityType.Active);
    }
}
