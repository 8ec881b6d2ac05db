namespace Skirmish.Battle.Units.Fighters;

/// <summary>One gun of a <see cref="MultiGunFighterComponent"/>.</summary>
public sealed class AdditionGun
{
    public int Damage { get; init; } = 1;

    /// <summary>Seconds between two shots; 0 uses the fighter's cooldown, which no effect changes.</summary>
    public float AttackSpeed { get; init; }

    public bool IsEnable { get; set; } = true;

    /// <summary>The sector's exclusive limits, in degrees counterclockwise from the carrier's forward axis.</summary>
    public float StartAngle { get; init; }

    /// <inheritdoc cref="StartAngle"/>
    public float EndAngle { get; init; }

    /// <summary>Its world-space bounding box is the gun's range.</summary>
    public required Collider Trigger { get; init; }

    /// <summary>The range marker, authored for a radius of 1.</summary>
    public SceneObject? Radius { get; init; }

    /// <summary>The part that turns towards the target.</summary>
    public required Transform Gun { get; init; }

    public Particles? FireParticle { get; init; }

    public bool Covers(float angle, Vector3 position) =>
        IsEnable && StartAngle < angle && angle < EndAngle && Trigger.Bounds.Contains(position);
}
