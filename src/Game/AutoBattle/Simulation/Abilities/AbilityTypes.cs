namespace Skirmish.AutoBattle.Simulation.Abilities;

// The numeric values of these types are serialized in the abilities.

public enum AbilityType
{
    /// <summary>Used on request, or by itself if the unit uses its abilities automatically.</summary>
    Active,

    /// <summary>Used each time that its cooldown is over.</summary>
    Passive,
}

/// <summary>Which units are in reach.</summary>
public enum ScopeType
{
    /// <summary>Only the unit that the source was fighting when it used the ability.</summary>
    Target,

    Global,

    /// <summary>Within the radius of the acting unit.</summary>
    Radius,
}

public enum UseType
{
    None,

    /// <summary>A projectile carries the ability to each target.</summary>
    Projectile,
}

[Flags]
public enum TargetType
{
    None = 0,

    /// <summary>The source is the first target.</summary>
    Self = 1,

    Ally = 2,
    Enemy = 4,
}

public enum SortingType { Distance, Attribute }

/// <summary>When a view plays.</summary>
public enum ApplyViewEffectType
{
    /// <summary>Each time that the ability is applied to a target.</summary>
    None,

    /// <summary>Each time that a projectile is launched.</summary>
    Projectile,

    /// <summary>Once per target, when the ability is applied for the first time.</summary>
    Once,

    /// <summary>Once, at the acting unit.</summary>
    OnceNonTarget,
}

public enum ViewEffectTarget { Self, Target }
