/*
 * Fills a scene with live game objects as soon as the template's component is created. OnCreated
 * first lays out one factory per configured player, then places four tank squads in a row behind
 * them. Each squad gets its own power, effects and damage receiver, and takes its hit from a
 * timer.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Data.Battles;

namespace Skirmish.Gallery.Samples;

/// <summary>A growing factory of each owner, and squads that are shielded, burning, frozen or killed.</summary>
internal static class PowerSample
{
    [Template("Samples/Power")]
    private static void Power(PowerDemo _) { }

    private sealed class PowerDemo : Component
    {
        protected override void OnCreated()
        {
            foreach (var (i, player) in PlayersSettings.Current.Settings.Index())
            {
                // Three factories per row: index 4 lands at x = 1.8 and z = 2, because i / 3 is an
                // integer division.
                var building = Host.Current.Assets.Instantiate<OccupiedComponent>("Map/TankFactory.prefab", Object)
                    .At(i % 3 * 1.8f, 0, i / 3 * 2);
                building.Initialize(new Owner(player.Id));
                building.Initialize(startPower: 8 + i * 9);
                building.Initialize(maxPower: 40, growthValue: 1, growthDuration: 1);
            }
            SpawnDamagedSquad(0, new InstantKillDamage(), new ShieldBuff(1));
            SpawnDamagedSquad(1, new BurningDamage(1, 1, 100));
            SpawnDamagedSquad(2, new FreezingDamage(100, 0, 0));
            SpawnDamagedSquad(3, new ConcreteDamage(10));
        }

        private void SpawnDamagedSquad(int index, IDamage damage, params IBuff[] buffs)
        {
            var unit = Host.Current.Assets.Instantiate<OwnerComponent>("Units/Tank/Tank.prefab", Object).At(index * 1.2f, 0, 4);
            unit.Initialize(new Owner(PlayersSettings.Current.PlayerId));
            var (squad, container, receiver) = (new Squad(10), new EffectsContainer<IBuff>(), new TemporaryDamageReceiver());
            // Buffs go in before the timed hit, so the shield is already active when the instant
            // kill arrives.
            foreach (var buff in buffs) container.ActivateEffect(buff);
            unit.GetComponent<PowerComponent>()!.Initialize(squad, container, receiver, receiver);
            // Take(1) ends the subscription after the first tick, so the squad is hit once.
            GameTime.Every(1).Take(1).Subscribe(_ =>
            {
                // Temporary damage goes through the receiver that the unit shares; other damage
                // hits the squad directly.
                if (damage is ITemporaryDamage temporary) receiver.TakeDamage(squad, temporary, null!);
                else squad.TakeDamage(damage);
            });
        }
    }
}
