/*
 * Carries a vehicle's finished meshes, with the positions and motion needed to assemble them.
 */
namespace Skirmish.Templates.Models.Vehicles;

/// <summary>
/// Without a turret, Turret is null and TurretPosition is zero.
/// </summary>
internal sealed record VehicleMeshes(
    Mesh Hull, Mesh? Turret, Vector3 TurretPosition, Vector3 Muzzle, float Scale, SpinnerMesh[] Spinners);

internal sealed record SpinnerMesh(Mesh Mesh, Vector3 Position, Vector3 Axis, float DegreesPerSecond);
