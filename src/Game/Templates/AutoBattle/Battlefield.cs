/*
 * Builds the place of the auto-battle: terrain and light, the camera and the decorated field. Some
 * parts agree through repeated numbers: Shore raises mounds where Surroundings puts islands, and
 * Camera repeats the sun direction of Environment for narrow windows. Camera keeps its state in
 * two captured locals, from which Apply derives the pose. Ground builds two halves in the same
 * coordinates, turns one of them by 180 degrees and adds plants and scenery.
 */
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;

namespace Skirmish.Templates.AutoBattle;

/// <summary>
/// The auto-battle's own island. In a narrow window the player's side is at the bottom; in a wide one the camera turns by a
/// quarter, so that the player's side is on the left and the field fills the width.
/// </summary>
public static class Battlefield
{
    public const float VehicleScale = 3.25f;

    public static WorldEnvironment Environment() => new()
    {
        WaterLevel = -0.9f,
        SunDirection = new Vector3(-0.85f, 1, 0.45f),
        Relief = new Relief(Vector2.Zero, [.. Shore()]),
    };

    /// <summary>
    /// Frames the field above the HUD. The bar of the squad selection is higher, so the camera starts farther away. The sun turns
    /// with the camera and always shines from the upper left of the window.
    /// </summary>
    /// <param name="move">Moves the camera from the squad selection to the battle.</param>
    public static Camera Camera(out Timeline move)
    {
        var camera = new Camera { FieldOfView = 36 }.Tagged("MainCamera");
        // This and the progress are shared by the tween and the window callback. Each changes its
        // own value and then calls Apply, so a change of the window in the middle of the movement
        // doesn't lose the progress.
        var isWide = false;
        var progress = 0f;
        move = new Timeline(_ => Tween.To(0, 1, 0.9, value =>
        {
            progress = value;
            Apply();
        }).Eased(Ease.InOutSine));
        // Gives the camera the selection pose at once, as the progress is 0. Without it, the pose
        // would be missing until the tween or the callback runs.
        Apply();
        return camera.With(move).WhenWide(isNowWide =>
        {
            isWide = isNowWide;
            Apply();
            // The copy keeps the water level and the relief. The wide direction is the narrow one
            // turned by a quarter about the vertical, with (x, z) becoming (z, -x): (-0.85, 0.45)
            // gives (0.45, 0.85).
            Host.Current.World.WorldEnvironment = Host.Current.World.WorldEnvironment with
            {
                SunDirection = isWide ? new Vector3(0.45f, 1, 0.85f) : new Vector3(-0.85f, 1, 0.45f),
            };
        });

        void Apply()
        {
            var (selection, battle) = isWide
                ? (new CameraPose(Yaw: 270, Pitch: 47, Distance: 24.2f, Target: new Vector3(0.9f, 0, 0)),
                    new CameraPose(Yaw: 270, Pitch: 46, Distance: 23.4f, Target: Vector3.Zero))
                : (new CameraPose(Yaw: 180, Pitch: 56, Distance: 38.5f, Target: new Vector3(0, 0, 2.3f)),
                    new CameraPose(Yaw: 180, Pitch: 55, Distance: 36, Target: new Vector3(0, 0, 0.6f)));
            // At a progress of 0.5 in a narrow window, the distance is 37.25, halfway between 38.5
            // and 36.
            CameraPose.Lerp(selection, battle, progress).ApplyTo(camera);
        }
    }

    /// <summary>The field with its walls and the scenery around it.</summary>
    public static Model Ground()
    {
        var ground = Shape("Battlefield/Field");
        for (var side = 0; side < 2; side++)
        {
            // Both halves are laid out at positive z. The turn takes side 1 to the opposite end.
            var half = new Model().Named($"Side{side}").Rotated(side * 180);
            var (wallX, endZ) = (BattlefieldParts.Width / 2 + 0.75f, BattlefieldParts.Length / 2 + 0.75f);
            // Walls stand at z 1, 3, 5 and 7. The turned half continues with -1 to -7, so the
            // spacing of 2 also holds across the middle.
            for (var i = 0; i < 4; i++)
                foreach (var x in new[] { -wallX, wallX }) half.Has(Shape("Battlefield/Wall").At(x, 0, 1 + i * 2));
            foreach (var x in new[] { -wallX, wallX }) half.Has(Shape("Battlefield/Pillar").At(x, 0, endZ - 0.35f));
            // The end wall has no piece between x -2.6 and 2.6; the tank stands behind that
            // stretch.
            foreach (var x in new[] { -4.6f, -2.6f, 2.6f, 4.6f }) half.Has(Shape("Battlefield/Wall").At(x, 0, endZ).Rotated(90));
            half.Has(
                FacingCamera(Shape("Factories/Tank").Scaled(1.7f).At(0, 0, endZ + 1.6f), side),
                FacingCamera(Shape("Battlefield/Banner").At(-3.1f, 0, endZ + 1.1f), side),
                FacingCamera(Shape("Battlefield/Banner").At(3.1f, 0, endZ + 1.1f), side),
                Shape("Towers/Cannon").Scaled(1.5f).At(-wallX - 1.6f, 0, endZ - 0.6f).Rotated(180),
                Shape("Towers/Cannon").Scaled(1.5f).At(wallX + 1.6f, 0, endZ - 0.6f).Rotated(180));
            half.Object.SetLook(new Look { Tint = Palette.Owners[side], OutlineColor = Palette.Outline });
            ground.Has(half);
        }
        return ground.Has([.. Plants(), .. Surroundings()]);
    }

    private static IEnumerable<Component> Plants()
    {
        // The fixed seed gives the same plants every time. The three loops draw from this one
        // sequence, so an added or removed draw changes everything placed after it.
        var random = new RandomSource(7);
        string[] kinds = ["Trees/Fir", "Trees/Oak", "Trees/Fir", "Trees/Birch", "Stones/Rock"];
        foreach (var x in new[] { -1, 1 })
            for (var i = 0; i < 15; i++)
            {
                var z = -9.4f + i * 1.34f;
                // z runs from -9.4 to 9.36. The two places at either end are dropped, which leaves
                // 11 per side from -6.72 to 6.68. The check comes before the draws, so a dropped
                // place uses up no random numbers.
                if (Math.Abs(z) > 7) continue;
                var kind = kinds[random.Range(0, kinds.Length)];
                // An initial S means the rock, which has a fixed scale and skips the draw for it.
                yield return Shape(kind).At(x * (8 + random.Range(0f, 1.7f)), 0, z).Rotated(random.Range(0f, 360f))
                    .Scaled(kind[0] == 'S' ? 1.9f : random.Range(2.4f, 3.1f));
            }
        string[] details = ["Tiles/Tuft", "Tiles/Flowers", "Tiles/Tuft", "Tiles/Blossoms"];
        for (var i = 0; i < 90; i++)
        {
            var (x, z) = (random.Range(-10f, 10f), random.Range(-12.4f, 12.4f));
            // Drops details on the field and far out in the corners: (5, 5) is on the field, (9,
            // 11) adds up to 20 and exceeds 18.5, while (0, 10) stays. The 90 is thus the number
            // of attempts, not of details.
            if (Math.Abs(x) < 7.4f && Math.Abs(z) < 9.4f || Math.Abs(x) + Math.Abs(z) > 18.5f) continue;
            yield return Shape(details[i % details.Length]).At(x, 0, z).Rotated(i * 70).Scaled(1.8f);
        }
        // Trees behind both ends. The upper bound of the draw is excluded, so it picks among the
        // first three kinds, firs and an oak, and no birch or rock appears here.
        foreach (var z in new[] { -1, 1 })
            foreach (var x in new[] { -6.4f, -4.9f, 4.8f, 6.3f })
                yield return Shape(kinds[random.Range(0, 3)]).At(x, 0, z * (11 + random.Range(0f, 0.8f))).Scaled(2.8f);
    }

    private static IEnumerable<Component> Surroundings()
    {
        // Apart from the two sailboats, every entry has a mound at the same x and z in Shore, so
        // move both together. The height of -0.9 below equals WaterLevel.
        foreach (var (template, x, z, scale) in ((string, float, float, float)[])
            [("Big/Mountains", -19, -17, 1.7f), ("Big/Lighthouse", 16, -17, 1.6f), ("Small/Islet", -15, 6, 1.8f),
                ("Small/Reef", 14.5f, -4, 1.8f), ("Small/Islet", 15.5f, 9, 1.6f), ("Small/Reef", -14, -6, 1.5f),
                ("Small/Sailboat", 5, -17, 1.8f), ("Small/Sailboat", -13.6f, 13, 1.8f), ("Big/Mountains", -20, 17, 1.5f),
                ("Small/Reef", 3, 18, 1.4f), ("Small/Islet", -5, -19, 1.6f)])
            yield return Template.Nest<Model>($"meadow/{template}.prefab").At(x, -0.9f, z).Scaled(scale);
    }

    // Circles along the coast: a mound cannot be a rectangle.
    private static IEnumerable<Mound> Shore()
    {
        // The centres of the circles run 2.6 inside the coast, so their radius of 3.1 reaches 0.5
        // beyond it.
        var outline = Footprint.Inset(Footprint.Rectangle(BattlefieldParts.Width + 9, BattlefieldParts.Length + 10, 4.2f), 2.6f);
        for (var i = 0; i < outline.Length; i++)
            for (var step = 0; step < 8; step++)
            {
                // The steps end at 7/8 of an edge because the next edge begins with the shared
                // corner. The modulo leads the last edge back to the first corner.
                var point = Vector2.Lerp(outline[i], outline[(i + 1) % outline.Length], step / 8f);
                yield return new Mound(new Vector3(point.X, -0.5f, point.Y), new Vector2(3.1f));
            }
        // Fills the interior, which the ring of circles leaves open.
        yield return new Mound(new Vector3(0, -0.5f, 0), new Vector2(9, 11));
        foreach (var (x, z, radius) in ((float, float, Vector2)[])
            [(-19, -17, new(5.8f, 4)), (16, -17, new(2.4f, 2.4f)), (-15, 6, new(1.5f)), (14.5f, -4, new(1.5f)),
                (15.5f, 9, new(1.4f)), (-14, -6, new(1.2f)), (-20, 17, new(5, 3.6f)), (3, 18, new(1.2f)), (-5, -19, new(1.4f))])
            yield return new Mound(new Vector3(x, -0.8f, z), radius);
    }

    /// <summary>
    /// Cancels the turn of the half that the model belongs to: on side 1, 180 and -180 add up to 0.
    /// In a wide window both sides end up at 90, in keeping with the camera's quarter turn.
    /// </summary>
    private static Model FacingCamera(Model model, int side) => model.Rotated(side * -180)
        .WhenWide((model, isWide) => model.Rotated((isWide ? 90 : 0) - side * 180));
}
