namespace Skirmish.Data.Commanders;

/// <summary>The content file "Abilities/&lt;name&gt;.asset".</summary>
public sealed record AbilityAsset(AbilityData AbilityData);

/// <param name="AnimationDuration">In seconds.</param>
/// <param name="TargetParticle">The template key of the effect played at the target.</param>
public readonly record struct AbilityData(int Damage, float AnimationDuration, string TargetParticle, AbilityViewData View);

/// <summary>The asset keys of the sprites on the ability's button.</summary>
public readonly record struct AbilityViewData(string Icon, string Background);
