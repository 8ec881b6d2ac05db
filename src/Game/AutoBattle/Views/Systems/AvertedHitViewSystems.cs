using Skirmish.AutoBattle.Simulation;
using Skirmish.Battle.Units.Damage;

namespace Skirmish.AutoBattle.Views.Systems;

internal abstract class AvertedHitViewSystem(
    UnitsContainer units, BattleEventType type, AvertedHitView template, IDamage damage) : BattleViewSystem(units, type)
{
    protected override void Show(in BattleEvent change, UnitBehaviour target)
    {
        target.React(new DamageData(0, damage));
        Units.Rent(template)?.Render(target);
    }
}

internal sealed class DodgeViewSystem(UnitsContainer units, DodgeEffectView template)
    : AvertedHitViewSystem(units, BattleEventType.Dodge, template, new MissDamage());

internal sealed class BlockDamageViewSystem(UnitsContainer units, BlockDamageView template)
    : AvertedHitViewSystem(units, BattleEventType.Block, template, new BlockDamage());
