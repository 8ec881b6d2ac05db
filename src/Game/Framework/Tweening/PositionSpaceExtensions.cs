/*
 * Lets callers choose the coordinate space with one flag. Use the same flag for reading, setting
 * and moving, or world and local coordinates get mixed.
 */
namespace Skirmish.Framework.Tweening;

/// <summary>Position helpers that work in world or local space, depending on a flag.</summary>
internal static class PositionSpaceExtensions
{
    public static Vector3 GetPosition(this Transform transform, bool isWorld) =>
        isWorld ? transform.Position : transform.LocalPosition;

    public static void SetPosition(this Transform transform, Vector3 position, bool isWorld)
    {
        if (isWorld) transform.Position = position;
        else transform.LocalPosition = position;
    }

    /// <summary>
    /// Relative makes the tween treat its target as an offset: from x = 5, an offset of 2 ends at
    /// 7.
    /// </summary>
    public static ValueTween<Vector3> MoveBy(this Transform transform, Vector3 offset, bool isWorld, double seconds) =>
        (isWorld ? transform.MoveTo(offset, seconds) : transform.MoveLocalTo(offset, seconds)).Relative();
}
