namespace Skirmish.Framework;

/// <summary>
/// Every canvas layer of the game, from back to front. Use these for <see cref="DrawOrder.Layer"/>.
/// </summary>
public static class CanvasLayers
{
    /// <summary>Canvases that annotate the battlefield. The engine draws each <see cref="Sign"/> just behind them.</summary>
    public const int BattlefieldSigns = -100;

    /// <summary>The default for a canvas without a layer.</summary>
    public const int Screens = 0;

    public const int Tutorials = 100;

    /// <summary>Blocks the game during a store purchase, below the store's dialog.</summary>
    public const int StoreBlocker = 190;

    /// <summary>Pages and popups of the navigation stack.</summary>
    public const int Navigation = 200;

    /// <summary>Overlays that block the game while it waits: spinners, loading screens and ads.</summary>
    public const int Waiting = 300;

    /// <summary>Information for developers over the running game.</summary>
    public const int DebugInfo = 390;

    public const int Messages = 400;
    public const int ErrorCard = 500;

    /// <summary>Marks the control that has the keyboard focus, on any other canvas.</summary>
    public const int Focus = 550;

    /// <summary>The developers' console and immediate-mode drawing.</summary>
    public const int Debug = 600;
}
