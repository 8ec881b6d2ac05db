/*
 * EffectsContainer emits these after its list of active effects has changed.
 */
namespace Skirmish.Battle.Units.Effects;

public readonly record struct ActivateEvent<T>(T Activated) where T : IEffect;

public readonly record struct DeactivateEvent<T>(T Deactivated) where T : IEffect;
