namespace Skirmish.Debug.Overlay;

/// <summary>The colours of values in developer tools.</summary>
public static class DebugColors
{
    public static readonly Color
        Good = Color.Hex("#63D68B"), Warning = Color.Hex("#F2BE4A"), Error = Color.Hex("#FF7468");
}
