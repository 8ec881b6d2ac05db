using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>
/// The features in the order in which their systems run. Effects last for one step, so the features that create them run before
/// those that apply them.
/// </summary>
internal static class FeatureContainer
{
    public static readonly IReadOnlyList<BaseFeatureInstaller> Installers =
    [
        new MovementInstaller(), new TargetInstaller(), new AttackInstaller(), new AbilitiesInstaller(),
        new ProjectileInstaller(), new StatModifiersInstaller(), new HealthInstaller(), new EffectsInstaller(),
    ];
}
