using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;
using Skirmish.Templates;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Models;

namespace Skirmish.Gallery.Samples;

/// A factory of every owner, on its way to more power, and before them squads that have a shield, burn, freeze and die.
internal static class PowerSample
{
    [Template("Samples/Power")]
    private static void Power(SceneObject row)
    {
        foreach (var (i, player) in PlayersSettings.Current.Settings.Index())
            row.Has(new Growing(new Owner(player.Id), power: 8 + i * 9).At(i % 3 * 1.8f, 0, i / 3 * 2)
                .Has(Shapes.Shape("Factories/Tank")).Occupied(height: 1.35f));
        foreach (var (i, fate) in Enum.GetValues<Fate>().Index())
            row.Has(new Suffering(fate).At(i * 1.2f, 0, 4)
                .Has(Units.Tank(new Look { Tint = Palette.Owners[0] }).Turned(180)).Counted(height: 0.8f));
    }

    private enum Fate { Shield, Fire, Ice, Death }

    private sealed class Growing(Owner owner, int power) : Component
    {
        protected override void Started()
        {
            var occupied = Get<OccupiedComponent>()!;
            occupied.Initialize(owner);
            occupied.Initialize(power);
            occupied.Initialize(maxPower: 40, growthValue: 1, growthDuration: 1);
        }
    }

    private sealed class Suffering(Fate fate) : Component
    {
        protected override void Started()
        {
            var (squad, buffs, receiver) = (new Squad(10), new EffectsContainer<IBuff>(), new TemporaryDamageReceiver());
            if (fate == Fate.Shield) buffs.ActivateEffect(new ShieldBuff(1));
            Get<PowerComponent>()!.Initialize(squad, buffs, receiver, receiver);
            if (fate == Fate.Fire) receiver.TakeDamage(squad, new BurningDamage(1, 1, 100), null!);
            if (fate == Fate.Ice) receiver.TakeDamage(squad, new FreezingDamage(100, 0, 0), null!);
            if (fate == Fate.Death) GameTime.Every(1.5).Take(1).Subscribe(_ => squad.TakeDamage(new ConcreteDamage(10)));
        }
    }
}
