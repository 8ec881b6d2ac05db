using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>Chooses the targets of an ability.</summary>
internal interface ITargetsFinder
{
    /// <summary>Returns the targets in the ability's order of preference, and -1 for each free slot.</summary>
    int[] Find(in InternalAbility ability, int source, int application);
}

/// <summary>Returns the fixed targets of an application, if it has some.</summary>
internal sealed class ConcreteTargetsFinder(World world, ITargetsFinder mainTargetsFinder) : ITargetsFinder
{
    private readonly ComponentPool<AbilityTarget> fixedTargets = world.GetPool<AbilityTarget>();

    public int[] Find(in InternalAbility ability, int source, int application) => fixedTargets.Has(application)
        ? Array.ConvertAll(fixedTargets.Get(application).Targets, target => world.TryUnpack(target, out var entity) ? entity : -1)
        : mainTargetsFinder.Find(ability, source, application);
}
