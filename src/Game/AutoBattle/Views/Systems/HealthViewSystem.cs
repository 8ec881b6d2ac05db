/*
 * Turns hit and heal events into numbers at the target's header, and passes hits on to the
 * target's vehicle as damage. It is driven by its subscription, from the constructor until
 * Destroy, and not by a Run. Events of other types have no effect.
 */
using System.Globalization;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;

namespace Skirmish.AutoBattle.Views.Systems;

/// <summary>Shows how much health the units lose and gain.</summary>
internal sealed class HealthViewSystem : ISystem
{
    private readonly NotificationPopupText damageText, abilityDamageText, healText;
    private readonly IDisposable subscription;

    public HealthViewSystem(
        IObservable<BattleEvent> events, NotificationPopupText damageText, NotificationPopupText abilityDamageText,
        NotificationPopupText healText)
    {
        this.damageText = damageText;
        this.abilityDamageText = abilityDamageText;
        this.healText = healText;
        // Comes last, so that the templates are set even if an event arrives during Subscribe.
        subscription = events.Subscribe(Show);
    }

    public void Destroy() => subscription.Dispose();

    private void Show(BattleEvent change)
    {
        switch (change.Type)
        {
            case BattleEventType.Hit:
                // The two amounts can differ: a hit of 12.4 gives -13 by rounding up, but a
                // ConcreteDamage of 12 by cutting off the fraction.
                change.Target.GetView()
                    .React(new DamageData((int)-MathF.Ceiling(change.Value), new ConcreteDamage((int)change.Value)));
                Popup(change.IsAbility ? abilityDamageText : damageText, "-{0}", change);
                break;
            case BattleEventType.Heal: Popup(healText, "+{0}", change); break;
        }
    }

    private static void Popup(NotificationPopupText template, string format, BattleEvent change)
    {
        // Round takes a half to the even neighbour, so 2.5 shows as 2 and 3.5 as 4. The minimum of
        // 1 keeps 0.3 from showing as 0.
        var text = string.Format(CultureInfo.InvariantCulture, format, Math.Max(MathF.Round(change.Value), 1));
        EffectPool.Rent(template)?.Initialize(text, change.Target.GetView().header.Transform);
    }
}
