namespace Skirmish.AutoBattle.Simulation.Attributes;

// The numeric values of these types are serialized in the abilities.

public enum AttributeType
{
    /// <summary>Damage of one attack.</summary>
    Attack,

    AttackRange,

    /// <summary>Attacks per second.</summary>
    AttackSpeed,

    Health,

    /// <summary>World units per second.</summary>
    MovementSpeed,

    /// <summary>The fraction of the remaining rotation per second.</summary>
    RotationSpeed,

    /// <summary>The chance to avoid a hit, from 0 to 1.</summary>
    Dodge,

    /// <summary>The number of hits that are still blocked.</summary>
    DamageBlock,

    /// <summary>The unit is stunned while this is above 0.</summary>
    Stun,
}

public enum ModifierType
{
    /// <summary>A relative change: 0.5 adds 50%.</summary>
    Coefficient,

    Flat,
}

/// <summary>The value of an attribute that a request changes or reads.</summary>
public enum AttributeTargetType { Base, Current, Modifier }
