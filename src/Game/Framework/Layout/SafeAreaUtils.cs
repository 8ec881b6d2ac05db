namespace Skirmish.Framework.Layout;

public static class SafeAreaUtils
{
    /// <summary>The bottom and top safe area insets as fractions of the screen height. Always zero on a desktop.</summary>
    public static Vector2 UpDown() => Vector2.Zero;
}
