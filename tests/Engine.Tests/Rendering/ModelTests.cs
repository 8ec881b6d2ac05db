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
        model.Copies.Offsets[0] = Matrix4x4.CreateTranslation(1, 0, 0);

        var instances = new InstanceList();
        var projection = CameraView.Perspective(Vector2.One, 0.3f, 300);
        host.World.Models.CollectVisible(
            new CameraView(new Vector3(0, 0, -5), Vector3.UnitZ, Vector3.UnitY, projection), instances);

        var tint = model.Look.Packed.Tint;
        Assert.Equal([(0f, tint), (1f, tint)],
            instances.Instances.ToArray().Select(instance => (instance.Position.X, instance.Tint)));
    }
}
