using Skirmish.AutoBattle.Simulation.Abilities;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows a view effect. It publishes when it ends.</summary>
public interface IAbilityView : IObservable<EndAbilityView>
{
    void Render(AbilityViewArgs args);
}

/// <summary>A view effect of an ability that a unit uses on another one.</summary>
/// <param name="IsConstant">Whether the view lasts until its target dies or the battle is decided.</param>
public sealed record AbilityViewArgs(
    UnitBehaviour Source, UnitBehaviour Target, InternalAbility Ability, ViewEffect Effect, bool IsConstant = false);

public readonly record struct EndAbilityView;

/// <summary>A view that fades after its end.</summary>
public interface IReturnable
{
    void Return();

    /// <summary>Completes when nothing is visible any more.</summary>
    Task BeforeUnloadTask(CancellationToken token);
}
