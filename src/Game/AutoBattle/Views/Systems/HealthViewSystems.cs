/*
 * Shows hits and heals as numbers through the units container, with one class for each event type;
 * the base class passes on only the matching events. A hit also makes the target react, while a
 * heal just shows its number. Both round through DamageViewSystem.Format.
 */
using System.Globalization;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views.Systems;

internal sealed class DamageViewSystem(
    UnitsContainer units, NotificationPopupText damageText, NotificationPopupText abilityDamageText)
    : BattleViewSystem(units, BattleEventType.Hit)
{
    /// <summary>
    /// Shows at least 1: with "-{0}", 7.6 gives "-8" and 0.4 gives "-1".
    /// </summary>
    public static string Format(string format, float value) =>
        string.Format(CultureInfo.InvariantCulture, format, Math.Max(MathF.Round(value), 1));

    protected override void Show(in BattleEvent change, UnitBehaviour target)
    {
        // For 7.2 the unit receives -8 together with a ConcreteDamage of 7.
        target.React(new DamageData((int)-MathF.Ceiling(change.Value), new ConcreteDamage((int)change.Value)));
        Units.Popup(change.IsAbility ? abilityDamageText : damageText, target, Format("-{0}", change.Value));
    }
}

internal sealed class HealViewSystem(UnitsContainer units, NotificationPopupText healText)
    : BattleViewSystem(units, BattleEventType.Heal)
{
    protected override void Show(in BattleEvent change, UnitBehaviour target) =>
        Units.Popup(healText, target, DamageViewSystem.Format("+{0}", change.Value));
}
