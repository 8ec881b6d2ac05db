using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models.Vehicles;

/// <summary>Collects the parts of one vehicle. It faces +z, with the origin on the ground.</summary>
/// <param name="grade">The rarity, from 0 to 5. Higher grades are larger and get more armour and richer trim.</param>
internal sealed class VehicleDesign(int grade)
{
    private static readonly Color[] trims =
        [Concrete, Color.Hex("#8BE06A"), Color.Hex("#E3F1FF"), Color.Hex("#D3A8FF"), Gold, Gold];

    private readonly List<(MeshBuilder Builder, Vector3 Position, Vector3 Axis, float Speed)> spinners = [];
    private readonly MeshBuilder turret = new();
    private Vector3? turretPosition;

    public int Grade => grade;
    public Color Trim => trims[grade];
    public MeshBuilder Hull { get; } = new();

    /// <summary>Relative to the turret, or to the hull if the vehicle has no turret.</summary>
    public Vector3 Muzzle { get; set; }

    public MeshBuilder Turret(float y, float z)
    {
        turretPosition = new Vector3(0, y, z);
        return turret;
    }

    /// <summary>Adds a part that rotates continuously, such as a rotor.</summary>
    public MeshBuilder Spinner(double x, double y, double z, Vector3 axis, float degreesPerSecond)
    {
        spinners.Add((new MeshBuilder(), new Vector3((float)x, (float)y, (float)z), axis, degreesPerSecond));
        return spinners[^1].Builder;
    }

    public VehicleMeshes Build(string name) => new(
        Hull.Build(name), turretPosition == null ? null : turret.Build($"{name} turret"), turretPosition ?? default, Muzzle,
        Scale: 1 + 0.02f * grade,
        [.. spinners.Select(part => new SpinnerMesh(part.Builder.Build($"{name} rotor"), part.Position, part.Axis, part.Speed))]);
}
