/*
 * Turns vehicle designs into models. A table maps each id to meshes that are built on first use
 * and then shared by all vehicles of that id, while Vehicle creates fresh model objects around
 * them. The id is the name of the design method, so renaming such a method changes the id that
 * templates and callers must use.
 */
using Skirmish.Templates.Models.Vehicles;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.Battle;

/// <summary>Assembles the models of single vehicles. They face +z, with the origin on the ground.</summary>
public static class Units
{
    /// <summary>
    /// The same grade as the last row above the bosses, whose index is 5.
    /// </summary>
    private const int BossGrade = 5;

    /// <summary>One row per rarity, from Common to Relic, with any number of units. A method's name is the unit's id.</summary>
    private static readonly Action<VehicleDesign>[][] grades =
    [
        [Tanks.Tank, Helicopters.Helicopter, Hovercrafts.Hovercraft, SupportTrucks.Buffer],
        [Tanks.Badger, Helicopters.Dragonfly, Hovercrafts.Otter, SupportTrucks.Beacon],
        [Tanks.Anvil, Helicopters.Swift, Hovercrafts.Breaker, SupportTrucks.Prism],
        [Tanks.Volcano, Helicopters.Tempest, Hovercrafts.Glacier, SupportTrucks.Conductor],
        [Tanks.Bastion, Helicopters.Comet, Hovercrafts.Maelstrom, SupportTrucks.Oracle],
        [Tanks.Titan, Helicopters.Phoenix, Hovercrafts.Leviathan, SupportTrucks.Aurora],
    ];

    private static readonly Action<VehicleDesign>[] bosses =
        [BossVehicles.Juggernaut, BossVehicles.Stomper, BossVehicles.Dreadnought];

    /// <summary>
    /// Has to stand below grades and bosses, since static fields are initialised in order. The row
    /// index becomes the grade: Tank gets 0, Titan 5. Two designs with the same method name would
    /// make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<string, Lazy<VehicleMeshes>> meshes =
        grades.Index().SelectMany(row => row.Item, (row, design) => (row.Index, design))
            .Concat(bosses.Select(boss => (Index: BossGrade, design: boss)))
            .ToDictionary(entry => entry.design.Method.Name,
                entry => new Lazy<VehicleMeshes>(() => Build(entry.design, entry.Index)));

    /// <summary>
    /// Goes row by row, so all units of the lowest rarity come first. Bosses are listed only in
    /// BossIds.
    /// </summary>
    public static IEnumerable<string> Ids => grades.SelectMany(row => row).Select(design => design.Method.Name);

    public static IEnumerable<string> BossIds => bosses.Select(design => design.Method.Name);

    /// <summary>Builds one vehicle, about 0.55 long, by unit id or boss id. The root has no mesh and may be scaled.</summary>
    public static GunRig Vehicle(string id, Look? look = null)
    {
        if (!meshes.TryGetValue(id, out var entry)) throw new ArgumentException($"There is no vehicle model \"{id}\".");
        var parts = entry.Value;
        var hull = new Model(parts.Hull).Named("Hull").Scaled(parts.Scale);
        // A design without a turret aims with its whole hull, so callers always get a turret to
        // rotate.
        var turret = parts.Turret == null ? hull : AddPart("Turret", parts.Turret, parts.TurretPosition);
        foreach (var spinner in parts.Spinners)
            AddPart("Rotor", spinner.Mesh, spinner.Position).With(new Spin(spinner.Axis, spinner.DegreesPerSecond));
        var root = new Model().Named(id).Has(hull);
        root.Object.SetLook(look ?? root.Look);
        return GunRig.Create(root, turret, parts.Muzzle);

        // Parts hang below the hull, so they inherit its scale and their positions are in hull
        // units.
        Model AddPart(string name, Mesh mesh, Vector3 position)
        {
            var part = new Model(mesh).Named(name).At(position.X, position.Y, position.Z);
            hull.Has(part);
            return part;
        }
    }

    public static Model Plane(Look owner) => Shape("Units/Plane", owner)
        .Has(Propeller(0.2f).At(0.33f, -0.01f, 0.3f), Propeller(0.2f).At(-0.33f, -0.01f, 0.3f));

    /// <summary>
    /// Turns almost twice a second, as 700 / 360 is about 1.9.
    /// </summary>
    public static Model Propeller(float radius) => Shape("Units/Propeller").Scaled(radius).With(new Spin(Vector3.UnitZ, 700));

    private static VehicleMeshes Build(Action<VehicleDesign> addParts, int grade)
    {
        var design = new VehicleDesign(grade);
        addParts(design);
        return design.Build(addParts.Method.Name);
    }
}
