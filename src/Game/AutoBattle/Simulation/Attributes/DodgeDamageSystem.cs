/*
 * Replaces dodged hits with view effects before their damage is applied.
 */
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Lets units avoid hits.</summary>
internal sealed class DodgeDamageSystem(World world, RandomSource random) : ISystem
{
    private readonly DamageReader<DodgeViewComponent> damage = new(world);

    public void Run()
    {
        // The random number is drawn only once TryGetTarget succeeds. Reordering the conditions
        // would shift the random sequence and change the outcome for a given seed.
        foreach (var effect in damage.Effects)
            if (damage.TryGetTarget(effect, out var target) && target.GetAttribute(AttributeType.Dodge) >= random.Value)
                damage.Avert(effect);
    }
}
