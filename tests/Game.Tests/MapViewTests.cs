/*
 * Drags and scrolls the map camera through the host's pointers and checks where the ground lies
 * afterwards. Both tests step the host after moving a pointer, then measure with GroundUnder,
 * which turns a pixel into a point on the plane Y = 0.
 */
using Skirmish.Templates.Battle;

namespace Skirmish.Game.Tests;

public sealed class MapViewTests : IDisposable
{
    private readonly Host host = new();
    private readonly Camera camera;

    public MapViewTests() => camera = host.Scenes.Active.Add(new Camera { FieldOfView = 49 }.Tagged("MainCamera")
        .At(0, 18.7f, 11.7f).Turned(180, 58).With(new MapView(Vector3.Zero, new Vector2(9, 9))));

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_ground_stays_under_the_finger()
    {
        var (from, to) = (new Vector2(300, 900), new Vector2(500, 1200));
        var touched = GroundUnder(from);
        host.Pointers.Press(0, from);
        for (var i = 1; i <= 10; i++)
        {
            // The last round gives 10 / 10f = 1, so the finger ends exactly on the point measured
            // below.
            host.Pointers.Move(0, Vector2.Lerp(from, to, i / 10f));
            host.Step();
        }
        Assert.True(Vector3.Distance(touched, GroundUnder(to)) < 0.05f);

        host.Pointers.Scroll(2);
        host.Step();
        Assert.True(Vector3.Distance(touched, GroundUnder(to)) < 0.05f);
        Assert.True(camera.Transform.Position.Y < 18);
    }

    [Fact]
    public void The_map_cannot_be_thrown_out_of_sight()
    {
        for (var i = 0; i < 10; i++)
        {
            host.Pointers.Press(0, new Vector2(100, 100));
            host.Step();
            host.Pointers.Move(0, new Vector2(900, 1800));
            host.Step();
            host.Pointers.Release(0);
            host.Step(30);
        }
        // The pull goes the same way ten times, so the view must stop at a limit. The extra 0.1 is
        // tolerance beyond the 9 units given to MapView.
        var middle = GroundUnder(host.Canvases.WindowSize / 2);
        Assert.InRange(middle.X, -9.1f, 0);
        Assert.InRange(middle.Z, -9.1f, 0);
    }

    private Vector3 GroundUnder(Vector2 pixels)
    {
        var ray = camera.RayAt(pixels);
        // Solves Origin.Y + t * Direction.Y = 0. From a height of 18.7 with a direction Y of
        // -0.85, t is 22. A level ray has no solution, so the camera must look down.
        return ray.At(-ray.Origin.Y / ray.Direction.Y);
    }
}
