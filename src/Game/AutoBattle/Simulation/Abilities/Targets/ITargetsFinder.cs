using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities.Targets;

/// <summary>Chooses the targets of an ability.</summary>
internal interface ITargetsFinder
{
    /// <param name="acting">The unit around which the targets are searched.</param>
    /// <param name="targets">Receives the result, in the ability's order of preference.</param>
    void Find(in AbilityApplication application, int source, int acting, List<int> targets);
}

/// <summary>Returns the fixed target of an application, if it has one.</summary>
internal sealed class ConcreteTargetsFinder(World world, ITargetsFinder mainTargetsFinder) : ITargetsFinder
{
    public void Find(in AbilityApplication application, int source, int acting, List<int> targets)
    {
        if (application.AbilityTarget == default)
        {
            mainTargetsFinder.Find(application, source, acting, targets);
            return;
        }
        targets.Clear();
        if (world.TryUnpack(application.AbilityTarget, out var target)) targets.Add(target);
    }
}
