namespace Skirmish.Ui.Screens;

/// <summary>Values of <see cref="DrawOrder.Order"/> on the screens' canvas. A full screen starts at 0.</summary>
public static class ScreenOrders
{
    /// <summary>The top and bottom bars: above the full screen, below its overlays.</summary>
    public const int Bars = 90;

    public const int PerOverlay = 100;

    /// <summary>The counters stay above overlays, because rewards fly from an overlay to them.</summary>
    public const int TopPanel = 10_000;

    /// <summary>A screen that covers the counters too.</summary>
    public const int Top = 15_000;

    public const int Tooltip = 20_000;
}
