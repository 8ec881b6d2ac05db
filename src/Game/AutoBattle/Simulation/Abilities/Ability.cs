using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.Data;

namespace Skirmish.AutoBattle.Simulation.Abilities;

// The field names are part of the format of the config section "units", and of the upgrade paths in it.

/// <summary>An ability of a unit. A unit enters the battle with a full cooldown.</summary>
public record struct Ability
{
    public AbilityType AbilityType { get; set; }

    /// <summary>Seconds.</summary>
    public float Cooldown { get; set; }

    /// <summary>The parts of the ability. Each use applies all of them.</summary>
    [RequiredContent] public InternalAbility[] Abilities { readonly get => field ?? []; set; }

    public readonly Ability Copy() => this with { Abilities = Array.ConvertAll(Abilities, part => part.Copy()) };
}

/// <summary>A part of an ability: who is affected, how often, and how.</summary>
public record struct InternalAbility
{
    [RequiredContent] public ScopeType ScopeType { get; set; }

    /// <summary>The reach of the <c>Radius</c> scope, and the scale of views that scale with the ability.</summary>
    public float Radius { get; set; }

    /// <summary>The ability is applied once, whatever its duration.</summary>
    public bool IsApplyOnce { get; set; }

    /// <summary>Seconds for which the ability is applied, and for which effects with a duration last.</summary>
    public float Duration { get; set; }

    /// <summary>Seconds between two applications. With 0, the ability is applied in every step.</summary>
    public float ApplyInterval { get; set; }

    public UseType UseType { get; set; }

    /// <summary>The maximum number of targets. Values below 1 count as 1.</summary>
    public int CountTargets { get; set; }

    /// <summary>Above 1, the ability is used that many times, <see cref="UseInterval"/> seconds apart.</summary>
    public int CountUse { get; set; }

    public float UseInterval { get; set; }
    [RequiredContent] public TargetType TargetType { get; set; }

    /// <summary>Which targets come first: by default the nearest, or those with the lowest value.</summary>
    public SortingType SortingType { get; set; }

    public bool IsDescending { get; set; }

    /// <summary><c>Base</c> or <c>Current</c>.</summary>
    public AttributeTargetType SortingAttributeTargetType { get; set; }

    public AttributeType SortingAttributeType { get; set; }
    public Effect[] Effects { readonly get => field ?? []; set; }
    public ViewEffect[] ViewEffects { readonly get => field ?? []; set; }

    /// <summary>Shown at the unit for as long as it is on the field.</summary>
    public ViewEffect[] ConstantEffects { readonly get => field ?? []; set; }

    /// <summary>Applied in the next step, acting from each target of this ability.</summary>
    public InternalAbility[] Abilities { readonly get => field ?? []; set; }

    public readonly InternalAbility Copy() => this with
    {
        Effects = [.. Effects],
        ViewEffects = [.. ViewEffects],
        ConstantEffects = [.. ConstantEffects],
        Abilities = Array.ConvertAll(Abilities, ability => ability.Copy()),
    };
}

/// <summary>A change of an attribute of each target.</summary>
public record struct Effect
{
    /// <summary>The change lasts for the remaining duration of the ability.</summary>
    public bool HasDuration { get; set; }

    public AttributeTargetType Target { get; set; }
    public ModifierType ModifierType { get; set; }
    public AttributeType AttributeType { get; set; }
    public float Intensity { get; set; }

    /// <summary>The intensity is multiplied by an attribute, which the next three fields select.</summary>
    public bool HasAttributeModifier { get; set; }

    /// <summary>An attribute of the source, not of the target.</summary>
    public bool IsSelfAttributes { get; set; }

    /// <summary><c>Base</c> or <c>Current</c>.</summary>
    public AttributeTargetType AttributeTargetType { get; set; }

    public AttributeType AttributeModifierType { get; set; }
}

/// <summary>A view that accompanies an ability.</summary>
public readonly record struct ViewEffect(ApplyViewEffectType ApplyType, ViewEffectTarget Target, AssetGuid Reference);
