using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>Removes the units without health. Their abilities end in the next step.</summary>
internal sealed class DeathSystem(EcsSharedData battle) : ISystem
{
    private readonly Filter units = battle.World.With<UnitComponent>().ToFilter();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            if (attributes.Get(entity)[AttributeType.Health].Current > 0) continue;
            var unit = battle.GetUnit(entity);
            unit.KeepPose();
            battle.World.DeleteEntity(entity);
            battle.Events.Publish(new BattleEvent(BattleEventType.Death, null, unit));
        }
    }
}
