/*
 * Turns short profiles of radius and height into meshes, each method working alone under its asset
 * name. AlongZ lays a profile's height along z, and the offset set before it shifts the mesh back
 * around the origin.
 */
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Models;

/// <summary>Projectile meshes, centred on the origin and facing +z.</summary>
internal static class Projectiles
{
    [Asset("Models/Shots/Bullet")]
    private static Mesh Bullet() => new MeshBuilder().At(0, 0, -0.05).AlongZ()
        .Lathe(6, Lamp, (0.012, 0), (0.024, 0.03), (0.024, 0.07), (0, 0.12)).Build("Bullet");

    /// <summary>
    /// The nose starts at 0.17, inside the end of the hull at 0.19, so the two overlap without a
    /// gap.
    /// </summary>
    [Asset("Models/Shots/Rocket")]
    private static Mesh Rocket()
    {
        var rocket = new MeshBuilder();
        var body = rocket.At(0, 0, -0.12).AlongZ();
        body.Lathe(8, Wall, (0.02, 0), (0.035, 0.03), (0.035, 0.17), (0.028, 0.19));
        body.At(0, 0.17, 0).Lathe(8, Danger, (0.036, 0), (0.03, 0.04), (0, 0.09));
        body.RepeatedAroundY(4).At(0, 0, 0.045).Box(0.01, 0.07, 0.05, Owner, taper: 0.5);
        return rocket.Build("Rocket");
    }

    /// <summary>
    /// Without AlongZ the profile stays upright, from y -0.05 to 0.05.
    /// </summary>
    [Asset("Models/Shots/Shell")]
    private static Mesh Shell() => new MeshBuilder().At(0, -0.05, 0)
        .Lathe(8, Iron, (0.02, 0), (0.05, 0.03), (0.05, 0.07), (0.02, 0.1)).Build("Shell");

    [Asset("Models/Shots/Icicle")]
    private static Mesh Icicle() => new MeshBuilder().At(0, 0, -0.08).AlongZ()
        .Lathe(5, Ice, (0, 0), (0.04, 0.05), (0, 0.18)).Build("Icicle");
}
