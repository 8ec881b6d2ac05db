using Skirmish.Templates.Battle;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit.Style;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>The road past the camps of the coming enemy squads, over the horizon of a small round world.</summary>
public static class Roadmap
{
    public const float CampDistance = 8.6f;

    private const float VehicleScale = 3.2f;

    private static readonly Vector2[] formation =
        [new(-1.35f, 0.95f), new(1.35f, 0.95f), new(0, -0.2f), new(-1.6f, -1.35f), new(1.6f, -1.35f)];

    public static WorldEnvironment Environment() => new()
    {
        WaterColor = Color.Clear,
        HazeColor = Color.Hex("#B5E8FF"),
        HazeDepth = 5,
        SunDirection = new Vector3(-0.7f, 1, 0.65f),
    };

    public static Camera Camera() => CameraPose.CreateCamera(fieldOfView: 40,
        narrow: new CameraPose(Yaw: 180, Pitch: 45, Distance: 31, Target: new Vector3(0.8f, 0, 0.4f)),
        wide: new CameraPose(Yaw: 180, Pitch: 42, Distance: 23.5f, Target: new Vector3(0, 0, -1)));

    /// <param name="squads">The unit ids of each squad, the next one first.</param>
    public static Model World(params string[][] squads)
    {
        var drum = new Model().Named("Drum").At(0, -RoadmapParts.Radius, 0).Has(Shape("Roadmap/Land"));
        foreach (var (i, squad) in squads.Index())
            drum.Has(OnDrum(i * CampDistance, RoadmapParts.RoadX(i * CampDistance), Camp(squad, isBoss: squad.Length == 1)));
        drum.Has(OnDrum(-CampDistance, RoadmapParts.RoadX(-CampDistance), WonCamp(["Tank", "Badger", "Otter"])));
        return new Model().Named("World").Has(drum.Has([.. Scenery(), .. Clouds()]), Sky());
    }

    /// <summary>The name plate on the front edge of a camp.</summary>
    public static Sign LevelSign(int index, string level, bool isBoss = false)
    {
        var plate = Panel((isBoss ? Violet : Red).Outlined(6) with { Radius = 24 }, Box(isBoss ? 290 : 220, 70),
            Text(Medium, Stretch(isBoss ? 64 : 10, 0, 10, 6), level));
        if (isBoss) plate.Has(BossBadge(84).At(Left(20)));
        var (sin, cos) = MathF.SinCos((index * CampDistance - 3.5f) / RoadmapParts.Radius);
        return new Sign { MinScale = 1 }.Has(plate).At(
            RoadmapParts.RoadX(index * CampDistance), (cos - 1) * RoadmapParts.Radius, -sin * RoadmapParts.Radius);
    }

    private static Model Camp(string[] squad, bool isBoss)
    {
        var camp = EmptyCamp(side: 1);
        foreach (var (i, id) in squad.Index())
        {
            var place = isBoss ? Vector2.Zero : formation[i];
            var look = new Look { Tint = Palette.Owners[1], OutlineColor = Palette.Outline, Brightness = 1.2f };
            camp.Has(new Model().At(place.X, 0.44f, place.Y).Rotated(place.X * -14)
                .Has(Units.Vehicle(id, look).Root.Scaled(isBoss ? VehicleScale * 1.7f : VehicleScale)));
        }
        return camp;
    }

    /// <summary>A camp after its level was won: in the player's colour, with the smoking remains of the squad.</summary>
    private static Model WonCamp(string[] squad)
    {
        var camp = EmptyCamp(side: 0);
        foreach (var (i, id) in squad.Index())
        {
            var (place, look) = (formation[^(i + 1)], new Look { Tint = Palette.Owners[1], OutlineColor = Palette.Outline });
            (look.Brightness, look.Desaturation) = (0.5f, 0.6f);
            camp.Has(new Model().At(place.X, 0.4f, place.Y).Rotated(i * 70, 8, 22 - i * 31)
                .Has(Units.Vehicle(id, look).Root.Scaled(VehicleScale * 0.9f), Effects.Smoke().Scaled(2)));
        }
        return camp;
    }

    private static Model EmptyCamp(int side)
    {
        var paint = new Look { Tint = Palette.Owners[side], OutlineColor = Palette.Outline };
        var camp = Shape("Roadmap/Camp", paint);
        return side == 0 ? camp : camp.Has(
            Shape("Battlefield/Banner", paint).At(-2.9f, 0.2f, -2.9f), Shape("Battlefield/Banner", paint).At(2.9f, 0.2f, -2.9f));
    }

    private static IEnumerable<Component> Scenery()
    {
        var random = new RandomSource(11);
        string[] kinds =
            ["Trees/Fir", "Trees/Oak", "Trees/Fir", "Trees/Birch", "Trees/Fir", "Stones/Rock", "Tiles/Flowers", "Tiles/Tuft"];
        for (var i = 0; i < 210; i++)
        {
            var (distance, side) = (random.Range(-9f, 27f), i % 2 * 2 - 1);
            var (road, coast) = (RoadmapParts.RoadX(distance) * side + 2.6f, RoadmapParts.CoastX(distance, side) - 1.8f);
            var toCamp = MathF.Abs(distance - MathF.Round(distance / CampDistance) * CampDistance);
            var x = float.Lerp(toCamp < 4.2f ? road + 2.2f : road, coast, MathF.Sqrt(random.Value));
            var kind = kinds[i % kinds.Length];
            var scale = kind.StartsWith("Trees") ? random.Range(1.7f, 2.6f) : 1.7f;
            yield return OnDrum(distance, side * x, Shape(kind).Rotated(i * 77).Scaled(scale));
        }
        foreach (var (shape, distance, x, scale) in ((string, float, float, float)[])
            [("Islands/Mountains", 9, -21, 1.7f), ("Islands/Lighthouse", 5, 17.5f, 1.7f), ("Islands/Mountains", 21, 23, 2.2f),
                ("Islands/Pyramids", 27, -21, 2), ("Islands/Reef", 2, -16, 1.8f), ("Islands/Islet", 13, 17, 2.2f),
                ("Islands/Reef", 15, -15, 1.4f), ("Islands/Sailboat", 1, 20, 2), ("Islands/Sailboat", 6, -27, 2),
                ("Islands/Sailboat", 12, 28, 2)])
            yield return OnDrum(distance, x, Shape(shape).Rotated(shape.EndsWith("boat") ? 130 : 0).Scaled(scale));
    }

    private static WorldImage Sky()
    {
        var sky = new WorldImage { FacesCamera = true, Order = -5 }.At(0, -48, -95);
        sky.Sprite = new Plate(Color.Hex("#2A86EE"), Color.Hex("#B5E8FF").WithAlpha(0)) { Radius = 0 };
        sky.Transform.LocalScale = new Vector3(300, 46, 1);
        return sky;
    }

    private static IEnumerable<Component> Clouds()
    {
        foreach (var (distance, x, height, scale) in ((float, float, float, float)[])
            [(20, -10, 7, 0.9f), (23, 9, 8, 1.2f), (19, 22, 7, 1.1f), (21, -25, 8, 1.4f), (24, -40, 9, 1.4f), (23, 38, 9, 1.4f)])
            yield return OnDrum(distance, x, new Model().Has(
                Shape("Roadmap/Cloud", new Look { Flash = 0.35f }).At(0, height, 0).Scaled(scale)));
    }

    /// <summary>Puts a model on the drum's surface.</summary>
    private static Model OnDrum(float distance, float x, Model model) =>
        new Model().Rotated(0, -distance / RoadmapParts.Radius * 180 / MathF.PI)
            .Has(new Model().At(x, RoadmapParts.Radius, 0).Has(model));
}
