/*
 * Checks that Camera converts between world and screen positions, reacts to changes, and is found
 * as Camera.Main. Each test builds its own Host, adds a camera to a scene and compares the results
 * within a tolerance through AssertNear. The scene-loading test uses the template in Templates,
 * found through HostOptions.Assemblies, whose MainCameraReader components store Camera.Main from
 * inside their creation callback.
 */
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Rendering;

public sealed class CameraTests
{
    [Theory]
    [InlineData(1080, 1920, false)]
    [InlineData(1600, 900, false)]
    [InlineData(500, 1500, false)]
    [InlineData(1600, 900, true)]
    public void World_and_screen_positions_convert_both_ways(int width, int height, bool isOrthographic)
    {
        // The display size decides the pixel results, so each case opens a headless display of its
        // own size.
        using var host = new Host(new HostOptions { OpenDisplay = () => new HeadlessDisplay(width, height) });
        var camera = new Camera { FieldOfView = 50, OrthographicHeight = 12, IsOrthographic = isOrthographic }
            .At(3, 10, 8).Rotated(180, 50).Tagged("MainCamera");
        host.Scenes.Active.Add(camera);
        Assert.Same(camera, Camera.Main);

        // From the player's side, +x is to the right and -z is up.
        Vector3 center = camera.WorldToScreen(camera.Transform.Position + camera.Transform.Forward * 7);
        AssertNear(new Vector3(width / 2f, height / 2f, 7), center);
        Assert.True(camera.WorldToScreen(new(4, 0, 0)).X > camera.WorldToScreen(new(3, 0, 0)).X);
        Assert.True(camera.WorldToScreen(new(3, 0, -1)).Y < camera.WorldToScreen(new(3, 0, 0)).Y);
        // The point lies 4 units behind the camera along z, and a negative Z marks it as behind.
        Assert.True(camera.WorldToScreen(new(3, 10, 12)).Z < 0);

        // The field of view spans the reference page at any window size.
        var pageHeight = Math.Min(width / 1080f, height / 1920f) * 1920;
        // Half the visible height at depth 7: half of OrthographicHeight 12, or 7 * tan(25°),
        // about 3.26, for the 50° field of view.
        var half = isOrthographic ? 6 : 7 * MathF.Tan(25 * MathF.PI / 180);
        var top = camera.Transform.Position + camera.Transform.Forward * 7 + camera.Transform.Up * half;
        AssertNear(center - new Vector3(0, pageHeight / 2, 0), camera.WorldToScreen(top));

        var point = new Vector3(-2, 0.6f, -5);
        var pixels = camera.WorldToScreen(point);
        // The ray need not start at the camera position, so the distance is measured from its own
        // origin. The point is met again only if the ray passes through it.
        var ray = camera.ScreenPointToRay(new Vector2(pixels.X, pixels.Y));
        AssertNear(point, ray.GetPoint(Vector3.Distance(ray.Origin, point)), 0.01f);
    }

    [Fact]
    public void Projection_follows_changes_to_the_camera_and_its_parent()
    {
        using var host = new Host();
        var camera = new Camera().At(0, 0, -10);
        var rig = host.Scenes.Active.Add(new SceneObject("Rig")).Has(camera);
        // The field of view changes while the camera is still in perspective, since the
        // orthographic size comes from OrthographicHeight. The rig moves first, to cover a change
        // made to the parent alone.
        Action[] changes =
            [() => rig.Transform.Position = Vector3.UnitX, () => camera.FieldOfView = 30, () => camera.IsOrthographic = true];
        foreach (var change in changes)
        {
            // The point is off the view axis; one in the center would stay there when the field of
            // view changes. Projecting before each change also exposes a result kept from earlier.
            var before = camera.WorldToScreen(new Vector3(3, 2, 0));
            change();
            Assert.NotEqual(before, camera.WorldToScreen(new Vector3(3, 2, 0)));
        }
    }

    [Fact]
    public void Main_camera_is_the_new_scenes_camera_while_that_scene_is_activated()
    {
        using var host = new Host(new HostOptions { Assemblies = [typeof(CameraTests).Assembly] });
        // Loading the scene twice means that an earlier main camera exists when the second one's
        // callbacks run.
        host.Run(() => host.Scenes.Load("Test/Cameras"));
        var scene = host.Run(() => host.Scenes.Load("Test/Cameras"));
        var camera = scene.Find<Camera>()!;
        Assert.Equal([camera, camera], scene.FindAll<MainCameraReader>().Select(reader => reader.Found));
    }

    private static class Templates
    {
        /// <summary>
        /// One reader stands on each side of the camera, so the result must not depend on sibling
        /// order.
        /// </summary>
        [Template("Test/Cameras")]
        private static void Cameras(Scene scene) => scene.Has(
            new MainCameraReader().Named("Before"), new Camera().Tagged("MainCamera"), new MainCameraReader().Named("After"));
    }

    private sealed class MainCameraReader : Component
    {
        public Camera? Found { get; private set; }

        protected override void OnCreated() => Found = Camera.Main;
    }

    private static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 0.5f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"{expected} is not {actual}");
}
