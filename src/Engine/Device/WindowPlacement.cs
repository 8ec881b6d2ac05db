using System.Globalization;

namespace Skirmish.Engine.Device;

/// <summary>
/// The window's place on the desktop, without its title bar, in the window system's units. A maximized or full-screen window
/// keeps the place to which it returns.
/// </summary>
public sealed record WindowPlacement(int X, int Y, int Width, int Height, WindowState State = WindowState.Normal)
{
    public const int MinWidth = 180, MinHeight = 320;

    /// <summary>Of the screen's width and height, which is about 80% of its area.</summary>
    private const float ScreenFraction = 0.9f;

    public static WindowPlacement CenteredOn(WindowPlacement monitor) =>
        new WindowPlacement(0, 0, int.MaxValue, int.MaxValue).CenterIn(monitor);

    /// <summary>Returns null unless the text comes from <see cref="ToString"/>.</summary>
    public static WindowPlacement? Parse(string text) =>
        text.Split(' ') is [var x, var y, var width, var height, var stateName]
        && TryParse(x, out var left) && TryParse(y, out var top)
        && TryParse(width, out var pixelWidth) && TryParse(height, out var pixelHeight) && pixelWidth > 0 && pixelHeight > 0
        && Enum.TryParse<WindowState>(stateName, out var state) && Enum.IsDefined(state)
            ? new WindowPlacement(left, top, pixelWidth, pixelHeight, state) : null;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height} {State}");

    /// <summary>
    /// Centres the window on a monitor if its title bar would be outside all of them, or if it is larger than its monitor. A window
    /// below the smallest size gets that size.
    /// </summary>
    public WindowPlacement FitTo(IReadOnlyList<WindowPlacement> monitors)
    {
        if (Width < MinWidth || Height < MinHeight)
            return (this with { Width = Math.Max(Width, MinWidth), Height = Math.Max(Height, MinHeight) }).FitTo(monitors);
        var monitor = monitors.FirstOrDefault(monitor => monitor.Contains(X + Width / 2, Y));
        return monitor != null && Width <= monitor.Width && Height <= monitor.Height ? this : CenterIn(monitor ?? monitors[0]);
    }

    /// <summary>Returns the monitor that the window fills in full screen, which is the nearest one to its centre.</summary>
    public WindowPlacement FindNearest(IEnumerable<WindowPlacement> monitors)
    {
        var center = new Vector2(X + Width / 2, Y + Height / 2);
        return monitors.MinBy(monitor =>
        {
            var corner = new Vector2(monitor.X, monitor.Y);
            var opposite = corner + new Vector2(monitor.Width - 1, monitor.Height - 1);
            return Vector2.DistanceSquared(center, Vector2.Clamp(center, corner, opposite));
        })!;
    }

    private static bool TryParse(string text, out int number) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);

    private WindowPlacement CenterIn(WindowPlacement monitor)
    {
        var width = Math.Min(Width, (int)(monitor.Width * ScreenFraction));
        var height = Math.Min(Height, (int)(monitor.Height * ScreenFraction));
        return this with
        {
            X = monitor.X + (monitor.Width - width) / 2,
            Y = monitor.Y + (monitor.Height - height) / 2,
            Width = width,
            Height = height,
        };
    }

    private bool Contains(int x, int y) => x >= X && x < X + Width && y >= Y && y < Y + Height;
}

public enum WindowState { Normal, Maximized, FullScreen }
