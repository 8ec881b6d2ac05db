/*
 * Creates random colours and adjusts alpha or brightness, and converts colours to and from hex
 * text. The random colours draw from the host's random source, so each read of those properties
 * gives a new colour and advances that source.
 */
namespace Skirmish.Framework.Values;

public static class ColorExtensions
{
    public const float LightOffset = 0.0625f;

    public static Color RandomBright => Random(0.4f, 1, 1);
    public static Color RandomDim => Random(0.4f, 0.6f, 0.8f);
    public static Color RandomColor => Random(0.1f, 0.9f, 0.9f);

    public static Color WithAlphaSetTo(this Color color, float a) => color.WithAlpha(a);

    public static void SetAlpha(this Graphic graphic, float a) => graphic.Color = graphic.Color.WithAlpha(a);
    public static void SetAlpha(this WorldImage image, float a) => image.Color = image.Color.WithAlpha(a);

    /// <summary>Formats as "#RRGGBB", dropping alpha.</summary>
    public static string ToHex(this Color color) =>
        $"#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";

    public static Color Lighter(this Color color) => color.BrightnessOffset(LightOffset);
    public static Color Darker(this Color color) => color.BrightnessOffset(-LightOffset);

    /// <summary>
    /// Adds the same amount to each channel except alpha. The sums are not clamped here: 0.98
    /// lightened by LightOffset is passed on as 1.0425.
    /// </summary>
    public static Color BrightnessOffset(this Color color, float offset) =>
        new(color.R + offset, color.G + offset, color.B + offset, color.A);

    /// <summary>Parses "#RRGGBB". Invalid text gives a transparent colour.</summary>
    public static Color ToEngineColor(this string text) => Color.TryHex(text, out var color) ? color : Color.Clear;

    /// <summary>
    /// Red has its own upper bound: RandomDim keeps it within 0.4 to 0.6 while green and blue reach
    /// 0.8.
    /// </summary>
    private static Color Random(float min, float maxRed, float max)
    {
        var random = Host.Current.Random;
        return new Color(random.Range(min, maxRed), random.Range(min, max), random.Range(min, max));
    }
}
