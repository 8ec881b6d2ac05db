using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows a view effect. It publishes when it ends.</summary>
public interface IAbilityView : IObservable<EndAbilityView>
{
    void Render(AbilityViewArgs args);
}

/// <summary>A view effect of an ability that one unit uses on another one.</summary>
/// <param name="target">-1 for an effect without a target.</param>
public sealed class AbilityViewArgs(int source, int target, World world, InternalAbility ability, ViewEffect effect)
{
    public PackedEntity Source { get; } = world.Pack(source);
    public PackedEntity Target { get; } = target < 0 ? default : world.Pack(target);
    public World World => world;
    public InternalAbility Ability => ability;
    public ViewEffect Effect => effect;

    /// <summary>Whether the view lasts until its target is gone or the battle is decided.</summary>
    public bool IsConstant { get; init; }
}

public readonly record struct EndAbilityView;

/// <summary>A view that fades after its end.</summary>
public interface IReturnable
{
    void Return();

    /// <summary>Completes when nothing is visible any more.</summary>
    Task BeforeUnloadTask(CancellationToken token);
}
