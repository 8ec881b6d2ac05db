using Raylib_cs;

namespace Skirmish.Engine.Device;

/// <summary>Restores the window's last place, stores changes of it, and switches to full screen and back.</summary>
internal sealed class WindowPlacementKeeper
{
    private const string Key = "window";

    // The window system moves and resizes a window in several steps.
    private const double SecondsUntilStable = 0.25;

    private const int MaxSizePolls = 20;
    private const double SecondsPerPoll = 0.01;

    private WindowPlacement placement, lastSeen;
    private WindowState stateBeforeFullScreen;
    private double changedAt, monitorsReadAt;
    private List<WindowPlacement> monitors, monitorsBeforeFullScreen;
    private bool haveMonitorsChanged;

    public WindowPlacementKeeper(Preferences preferences)
    {
        monitors = monitorsBeforeFullScreen = MonitorAreas();
        placement = lastSeen = WindowPlacement.Parse(preferences.GetString(Key))?.FitTo(monitors)
            ?? WindowPlacement.CenteredOn(MonitorArea(Raylib.GetCurrentMonitor()));
        Apply(placement);
        // Raylib fills the monitor of the old position if the window system has not moved the window yet.
        if (IsFullScreen) Apply(placement.FindNearest(monitors));
        WaitForSize();
    }

    public bool IsFullScreen => placement.State == WindowState.FullScreen;

    public void Update(Preferences preferences, bool isFullScreen)
    {
        // The only monitor is off. The window system may move the window before the monitor is back.
        if (Raylib.GetMonitorCount() == 0) monitors = [];
        else if (isFullScreen != IsFullScreen) SwitchFullScreen(isFullScreen);
        else if (IsFullScreen) WatchMonitors();
        else if (!Raylib.IsWindowMinimized()) Watch();
        preferences.SetString(Key, placement.ToString());
    }

    private void SwitchFullScreen(bool isFullScreen)
    {
        monitors = MonitorAreas();
        if (isFullScreen)
        {
            stateBeforeFullScreen = placement.State;
            monitorsBeforeFullScreen = monitors;
            Apply(placement = placement with { State = WindowState.FullScreen });
            return;
        }
        Raylib.ToggleBorderlessWindowed();
        placement = placement with { State = stateBeforeFullScreen };
        if (!monitors.SequenceEqual(monitorsBeforeFullScreen)) placement = placement.FitTo(monitors);
        Apply(placement);
        lastSeen = placement;
        changedAt = Raylib.GetTime();
    }

    private void Watch()
    {
        var seen = Raylib.IsWindowMaximized() ? placement with { State = WindowState.Maximized } : CurrentArea();
        if (seen != lastSeen) (lastSeen, changedAt) = (seen, Raylib.GetTime());
        else if (Raylib.GetTime() - changedAt > SecondsUntilStable) placement = seen;
    }

    // A full-screen window keeps its size when its monitor is unplugged or gets another resolution.
    private void WatchMonitors()
    {
        // Reading the monitors takes about 0.4 ms, which is too long for every frame.
        if (Raylib.IsWindowMinimized() || Raylib.GetTime() - monitorsReadAt < SecondsUntilStable) return;
        monitorsReadAt = Raylib.GetTime();
        var seen = MonitorAreas();
        var hadChanged = haveMonitorsChanged;
        haveMonitorsChanged = !seen.SequenceEqual(monitors);
        monitors = seen;
        // Again after the last change, because the window system may move or scale the window later.
        if (haveMonitorsChanged || hadChanged) Apply(placement.FindNearest(monitors));
    }

    private static void Apply(WindowPlacement placement)
    {
        // A maximized window ignores a new size.
        if (Raylib.IsWindowMaximized()) Raylib.RestoreWindow();
        Raylib.SetWindowSize(placement.Width, placement.Height);
        Raylib.SetWindowPosition(placement.X, placement.Y);
        if (placement.State == WindowState.Maximized) Raylib.MaximizeWindow();
        if (placement.State != WindowState.FullScreen) return;
        Raylib.ToggleBorderlessWindowed();
        // Otherwise no other window could be in front.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    // The first frame must not be drawn at the old size. The window system may refuse the new one.
    private void WaitForSize()
    {
        for (var i = 0; i < MaxSizePolls && CurrentArea() is var area && area.Width != placement.Width; i++)
        {
            Raylib.WaitTime(SecondsPerPoll);
            Raylib.PollInputEvents();
        }
    }

    private static WindowPlacement CurrentArea()
    {
        var position = Raylib.GetWindowPosition();
        // Only macOS distinguishes the size on the desktop from the size in pixels.
        var (width, height) = OperatingSystem.IsMacOS()
            ? (Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) : (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        return new WindowPlacement((int)position.X, (int)position.Y, width, height);
    }

    private static List<WindowPlacement> MonitorAreas() =>
        Enumerable.Range(0, Math.Max(Raylib.GetMonitorCount(), 1)).Select(MonitorArea).ToList();

    private static WindowPlacement MonitorArea(int monitor)
    {
        var position = Raylib.GetMonitorPosition(monitor);
        return new WindowPlacement(
            (int)position.X, (int)position.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
    }
}
