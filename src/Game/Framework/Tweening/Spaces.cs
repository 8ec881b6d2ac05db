/*
 * Lets one flag choose world or parent space, so tweeners need not branch themselves.
 */
namespace Skirmish.Framework.Tweening;

/// Positions in the world, or else relative to the parent.
internal static class Spaces
{
    public static Vector3 Place(this Transform thing, bool isWorld) => isWorld ? thing.Position : thing.LocalPosition;

    public static void Put(this Transform thing, Vector3 position, bool isWorld)
    {
        if (isWorld) thing.Position = position;
        else thing.LocalPosition = position;
    }

    /// <summary>
    /// Relative turns the target into an offset: a distance of 3 from position 2 ends at 5.
    /// </summary>
    public static ValueTween<Vector3> MoveBy(this Transform thing, Vector3 distance, bool isWorld, double seconds) =>
        (isWorld ? thing.MoveTo(distance, seconds) : thing.MoveLocalTo(distance, seconds)).Relative();
}
