namespace Skirmish.AutoBattle.Views;

/// <summary>The effects at the muzzle of a unit that fires.</summary>
public sealed class AttackEffectComponent : Component
{
    /// <summary>Templates of <see cref="Battle.Units.Views.EffectPool"/>.</summary>
    public Particles[] particles = [];

    public float scale = 1;
}
