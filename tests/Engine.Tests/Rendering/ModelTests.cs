/*
 * Checks which model instances the world hands to the renderer after looks, copies, transforms,
 * activation or parents change. The tests change models that are already in a scene and then call
 * Collect, which gathers the visible instances for a fixed camera and reduces them to x position
 * and tint. No frame is stepped, so changes must show in the next collection.
 */
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Tests.Rendering;

public sealed class ModelTests
{
    [Fact]
    public void Look_and_copies_of_an_active_model_can_be_replaced()
    {
        using var host = new Host();
        var model = new Model(new Mesh("Cube", []));
        host.Scenes.Active.Add(model);
        model.Look = new Look { Tint = Color.Black };
        model.Copies = new ModelCopies(1) { Count = 1 };
        // The offset is written after Copies was assigned, so collecting must read the current
        // contents. The model itself is drawn at 0 and its copy at 1.
        model.Copies.Offsets[0] = Matrix4x4.CreateTranslation(1, 0, 0);

        var tint = model.Look.Packed.Tint;
        Assert.Equal([(0f, tint), (1f, tint)], Collect(host));
    }

    [Fact]
    public void Changes_are_drawn_after_frames_without_one()
    {
        using var host = new Host();
        // The mesh needs no vertices, as only the list of instances is examined.
        var mesh = new Mesh("Cube", []);
        Model first = new(mesh), second = new(mesh);
        var parent = new SceneObject();
        host.Scenes.Active.Add(parent);
        first.Object.SetParent(parent);
        second.Object.SetParent(parent);
        var neutral = first.Look.Packed.Tint;

        AssertDrawn(0, (0, neutral), (0, neutral));
        parent.Transform.Position = new Vector3(1, 0, 0);
        AssertDrawn(0, (1, neutral), (1, neutral));
        second.Tint = Color.Black;
        AssertDrawn(0, (1, neutral), (1, second.Look.Packed.Tint));
        first.Object.SetActive(false);
        AssertDrawn(0, (1, second.Look.Packed.Tint));
        // From x = 100 both models are outside the view, so nothing is expected even though the
        // second is still active.
        AssertDrawn(100);

        void AssertDrawn(float cameraX, params (float X, uint Tint)[] expected)
        {
            // Collecting four times checks that the result holds while nothing changes, and that
            // the next change is noticed after such a pause.
            for (var frame = 0; frame < 4; frame++) Assert.Equal(expected, Collect(host, cameraX));
        }
    }

    [Fact]
    public void Active_model_can_move_below_a_canvas_rectangle()
    {
        using var host = new Host();
        var model = new Model(new Mesh("Cube", []));
        var parent = new SceneObject();
        host.Scenes.Active.Add(parent);
        model.Object.SetParent(parent);
        var rectangle = new SceneObject("Rectangle", new RectTransform());
        host.Scenes.Active.Add(rectangle);

        // The model is active and two levels down, so it is the move of its parent that takes it
        // below the rectangle.
        parent.SetParent(rectangle);
        model.Transform.Position = new Vector3(1, 0, 0);
        Assert.Equal(1, Assert.Single(Collect(host)).X);
        // The model keeps its offset of 1 from the rectangle, so moving the rectangle to 1 puts it
        // at 2.
        rectangle.Transform.Position = new Vector3(1, 0, 0);
        Assert.Equal(2, Assert.Single(Collect(host)).X);
        model.Object.SetActive(false);
        Assert.Empty(Collect(host));
    }

    private static IEnumerable<(float X, uint Tint)> Collect(Host host, float cameraX = 0)
    {
        // Collecting happens during the call with a fresh list; only the final selection is
        // evaluated lazily, over an array. Models at the origin are 5 units in front of the
        // camera.
        var instances = new InstanceList();
        var projection = CameraView.Perspective(Vector2.One, 0.3f, 300);
        host.World.Models.CollectVisible(
            new CameraView(new Vector3(cameraX, 0, -5), Vector3.UnitZ, Vector3.UnitY, projection), instances);
        return instances.Instances.ToArray().Select(instance => (instance.Position.X, instance.Tint));
    }
}
