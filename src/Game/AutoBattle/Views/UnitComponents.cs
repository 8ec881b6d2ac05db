using Skirmish.AutoBattle.Simulation;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views;

// The components that the view of a unit gives to the unit's entity.

/// <summary>The models that burn and freeze.</summary>
public readonly record struct MeshesComponent(Model[] Value) : IComponent;

public readonly record struct AnimatorComponent(RecoilView Value) : IComponent;

/// <summary>The effects at the muzzle of a unit that fires, from <see cref="Battle.Units.Views.EffectPool"/>.</summary>
public readonly record struct AttackEffectComponent(Particles[] Particles, float Scale) : IComponent;

/// <summary>What a unit does when it makes a sound.</summary>
public enum AudioPlace { Attack, Movement, Death }

public readonly record struct AudioComponent(AudioPlace Place, AudioKey Key);

public readonly record struct AudioContainerComponent(AudioComponent[] Values) : IComponent;

/// <summary>The sound of a shot that hits the unit.</summary>
public readonly record struct HitAudioComponent(AudioKey Value) : IComponent;
