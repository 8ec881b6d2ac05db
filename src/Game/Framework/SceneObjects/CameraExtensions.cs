/*
 * Derives the view's width from its height and the shared aspect ratio.
 */
namespace Skirmish.Framework.SceneObjects;

/// <summary>The size of a camera's view in world units.</summary>
public static class CameraExtensions
{
    public static Vector2 Size(this Camera camera) => SizeFromHeight(camera.OrthographicHeight);

    /// <summary>
    /// At 60 degrees and distance 10, the height is 2 * 10 * tan(30°), about 11.55.
    /// </summary>
    public static Vector2 SizeByDistance(this Camera camera, float distance) =>
        SizeFromHeight(2 * distance * MathF.Tan(camera.FieldOfView * 0.5f * MathF.PI / 180));

    private static Vector2 SizeFromHeight(float height) => new(height * Camera.Aspect, height);
}
