/*
 * Checks how a saved window placement is read, fitted to the monitors that are present and matched
 * to the nearest one. Text goes through Parse, then FitTo, and is compared in its written form, so
 * the round trip to text is covered too.
 */
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Tests.Device;

public sealed class WindowPlacementTests
{
    /// <summary>
    /// The monitor begins at x = 1366, just where the laptop's screen ends.
    /// </summary>
    private static readonly WindowPlacement laptop = new(0, 0, 1366, 768), monitor = new(1366, 0, 1920, 1080);

    [Theory]
    [InlineData("1500 100 1600 900 Maximized", "1500 100 1600 900 Maximized", "68 38 1229 691 Maximized")]
    [InlineData("-200 50 800 600 Normal", "-200 50 800 600 Normal", "-200 50 800 600 Normal")]
    [InlineData("100 -40 800 600 FullScreen", "283 84 800 600 FullScreen", "283 84 800 600 FullScreen")]
    [InlineData("100 50 1 1 Normal", "100 50 180 320 Normal", "100 50 180 320 Normal")]
    public void A_window_returns_to_its_place_unless_its_title_bar_could_not_be_reached(
        string saved, string withMonitor, string withoutMonitor)
    {
        var placement = WindowPlacement.Parse(saved)!;
        // An unreachable window is centred: 800x600 at y = -40 goes to (1366 - 800) / 2 = 283 and
        // (768 - 600) / 2 = 84. One that is too large first shrinks to nine tenths of the screen,
        // here 1229x691.
        Assert.Equal(withMonitor, $"{placement.FitTo([laptop, monitor])}");
        Assert.Equal(withoutMonitor, $"{placement.FitTo([laptop])}");
    }

    [Fact]
    public void Full_screen_fills_the_nearest_monitor()
    {
        // Partly below the second monitor.
        var window = new WindowPlacement(1500, 1000, 800, 600, WindowState.FullScreen);
        Assert.Equal(monitor, window.FindNearest([laptop, monitor]));
        Assert.Equal(laptop, window.FindNearest([laptop]));
        // From x = 900 to 1700 the window has 466 pixels on the laptop and 334 on the monitor, so
        // the laptop wins although it comes second in the list.
        Assert.Equal(laptop, (window with { X = 900, Y = 100 }).FindNearest([monitor, laptop]));
    }

    [Theory]
    [InlineData("")]
    [InlineData("1 2 3 4")]
    [InlineData("1 2 0 400 Normal")]
    [InlineData("1 2 300 400 9")]
    [InlineData("1 2 x 400 Normal")]
    public void Damaged_text_counts_as_no_placement(string text) => Assert.Null(WindowPlacement.Parse(text));
}
