namespace Skirmish.Framework.SceneObjects;

/// Width and height of what the page shows of the world.
public static class CameraExtensions
{
    public static Vector2 Size(this Camera camera) => OfHeight(camera.Height);

    public static Vector2 SizeByDistance(this Camera camera, float distance) =>
        OfHeight(2 * distance * MathF.Tan(camera.FieldOfView * 0.5f * MathF.PI / 180));

    private static Vector2 OfHeight(float height) => new(height * Camera.Aspect, height);
}
