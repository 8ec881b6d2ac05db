namespace Skirmish.Templates.Battle;

/// Keeps a control of the page over a point of the world.
public sealed class OverWorld(Vector3 point) : Component
{
    protected override void Late()
    {
        if (Camera.Main is not { } camera) return;
        var pixels = camera.ToScreen(point);
        Transform.Position = Host.Current.Canvases.ToWorld(new Vector2(pixels.X, pixels.Y));
    }
}
