namespace Skirmish.Data.Units;

/// <summary>
/// The size of a unit on the battlefield of the auto-battle, and the points that shots use. Positions are in world units from the
/// unit's place on the ground, while it faces +z.
/// </summary>
public sealed class AutoBattlerBody
{
    /// <summary>Width and length.</summary>
    public Vector2 Size { get; set; } = new(1.4f, 1.9f);

    /// <summary>0 for a ground vehicle. Flying units and ground vehicles do not block each other.</summary>
    public float FlightHeight { get; set; }

    /// <summary>The point at which projectiles aim.</summary>
    public Vector3 ViewCenter { get; set; } = new(0, 0.6f, 0);

    /// <summary>Null if the whole unit turns towards its target.</summary>
    public AutoBattlerTurret? Turret { get; set; }

    /// <summary>
    /// Where projectiles start, used in turn. With a turret, the positions are relative to it. Without any, the unit cannot fire.
    /// </summary>
    public Vector3[] Muzzles { get; set => field = value ?? []; } = [new(0, 0.6f, 1)];

    public AutoBattlerProjectile Projectile { get; set; } = new();
}

public sealed class AutoBattlerTurret
{
    public Vector3 Position { get; set; }

    /// <summary>Degrees per second.</summary>
    public float RotationSpeed { get; set; } = 240;
}

public sealed class AutoBattlerProjectile
{
    /// <summary>World units per second.</summary>
    public float MovementSpeed { get; set; } = 20;

    /// <summary>The fraction of the remaining rotation per second.</summary>
    public float RotationSpeed { get; set; } = 100;

    public ProjectileMovementType MovementType { get; set; }

    /// <summary>The height of an arc above the higher of its two ends.</summary>
    public float MaxParabolaHeight { get; set; } = 0.25f;

    /// <summary>The key of its template. By default, the type of the unit decides.</summary>
    public AssetGuid? View { get; set; }
}

/// <summary>The numeric values are serialized.</summary>
public enum ProjectileMovementType { Straight, Parabola }
