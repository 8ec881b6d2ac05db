using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;
using Skirmish.Templates;
using Skirmish.Templates.Battle;

namespace Skirmish.Gallery.Samples;

/// A factory of every owner, on its way to more power.
internal static class PowerSample
{
    [Template("Samples/Power")]
    private static void Power(SceneObject row)
    {
        foreach (var (i, player) in PlayersSettings.Current.Settings.Index())
            row.Has(new Growing(new Owner(player.Id), power: 8 + i * 9).At(i % 3 * 1.8f, 0, i / 3 * 2)
                .Has(Buildings.TankFactory(new Look())).Occupied(height: 1.35f));
    }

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
}
