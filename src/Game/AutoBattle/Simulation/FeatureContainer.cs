using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>
/// The features in the order in which their systems run. Effects last for one step, so the features that create them run before
/// those that apply and show them.
/// </summary>
/// <param name="view">Shows the effects; null for a battle without views.</param>
public sealed class FeatureContainer(BaseFeatureInstaller? view = null)
{
    public IReadOnlyList<BaseFeatureInstaller> Installers { get; } =
    [
        new MovementInstaller(), new TargetInstaller(), new AttackInstaller(), new AbilitiesInstaller(),
        new ProjectileInstaller(), new StatModifiersInstaller(), new HealthInstaller(),
        .. view == null ? Array.Empty<BaseFeatureInstaller>() : [view], new EffectsInstaller(),
    ];
}
