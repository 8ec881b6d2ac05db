namespace Skirmish.Framework.Layout;

public static class SafeAreaUtils
{
    /// How much of the height is hidden at the bottom and at the top, as parts of it.
    public static Vector2 UpDown() => Vector2.Zero;
}
