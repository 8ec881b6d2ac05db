/*
 * Opens the game's window and draws its icon from vector paths, the smaller hexagon over the
 * larger one to leave an outline.
 */
using Skirmish.Engine.Device;

namespace Skirmish.Templates.App;

public static class GameWindow
{
    /// <summary>A white tank on a hex in the player's colour.</summary>
    public static WindowIcon Icon { get; } = new(
        ("M12 0L22.6 6V18L12 24L1.4 18V6Z", Palette.Outline),
        ("M12 1.7L21.1 6.85V17.15L12 22.3L2.9 17.15V6.85Z", Palette.Owners[0]),
        ("M7.5 11.7L8.6 7.6H12.8L13.4 8.8H19.4V10.3H14L14.6 11.7Z M7 12.4H17a2.2 2.2 0 0 1 0 4.4H7a2.2 2.2 0 0 1 0-4.4Z",
            Color.White));

    public static Window Open()
    {
        // The placement is kept in the host's preferences, so Host.Current must be set before.
        var window = new Window("Skirmish", 800, 600, fitsScreen: false) { WaitsForPlayer = true };
        window.KeepPlacement(Host.Current.Preferences);
        window.SetIcon(Icon);
        return window;
    }
}
