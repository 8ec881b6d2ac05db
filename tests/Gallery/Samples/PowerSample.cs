using Skirmish.Battle.Map;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;

namespace Skirmish.Gallery.Samples;

/// A factory of every owner, on its way to more power, and before them squads that have a shield, burn, freeze and die.
internal static class PowerSample
{
    [Template("Samples/Power")]
    private static void Power(Parade _) { }

    private sealed class Parade : Component
    {
        protected override void Created()
        {
            foreach (var (i, player) in PlayersSettings.Current.Settings.Index())
            {
                var building = Host.Current.Assets.Instantiate<OccupiedComponent>("Map/TankFactory.prefab", Object)
                    .At(i % 3 * 1.8f, 0, i / 3 * 2);
                building.Initialize(new Owner(player.Id));
                building.Initialize(startPower: 8 + i * 9);
                building.Initialize(maxPower: 40, growthValue: 1, growthDuration: 1);
            }
            Suffer(0, new InstantKillDamage(), new ShieldBuff(1));
            Suffer(1, new BurningDamage(1, 1, 100));
            Suffer(2, new FreezingDamage(100, 0, 0));
            Suffer(3, new ConcreteDamage(10));
        }

        private void Suffer(int place, IDamage damage, params IBuff[] buffs)
        {
            var unit = Host.Current.Assets.Instantiate<OwnerComponent>("Units/Tank/Tank.prefab", Object).At(place * 1.2f, 0, 4);
            unit.Initialize(new Owner(PlayersSettings.Current.PlayerId));
            var (squad, container, receiver) = (new Squad(10), new EffectsContainer<IBuff>(), new TemporaryDamageReceiver());
            foreach (var buff in buffs) container.ActivateEffect(buff);
            unit.Get<PowerComponent>()!.Initialize(squad, container, receiver, receiver);
            GameTime.Every(1).Take(1).Subscribe(_ =>
            {
                if (damage is ITemporaryDamage temporary) receiver.TakeDamage(squad, temporary, null!);
                else squad.TakeDamage(damage);
            });
        }
    }
}
