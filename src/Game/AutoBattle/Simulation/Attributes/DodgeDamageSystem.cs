using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Lets units avoid hits.</summary>
internal sealed class DodgeDamageSystem(EcsSharedData battle) : ISystem
{
    private readonly DamageReader damage = new(battle);
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in damage.Effects)
            if (damage.TryGetTarget(entity, out var target)
                && attributes.Get(target).GetAttribute(AttributeType.Dodge) >= battle.Random.Value)
                damage.Avert(entity, BattleEventType.Dodge);
    }
}
