namespace Skirmish.Framework.Layout;

public static class SafeAreaUtils
{
    /// <summary>The bottom and top safe area insets as fractions of the screen height.</summary>
    public static Vector2 UpDown()
    {
        var (area, height) = (Host.Current.Canvases.SafeArea, Host.Current.Canvases.WindowSize.Y);
        return new Vector2(area.Bottom, height - area.Top) / height;
    }
}
