/*
 * Holds a color as four floats, reads it from hex text and converts it to Skia's bytes. Hex and
 * TryHex share one parser and differ only in how they report bad text. The arithmetic does not
 * clamp, so components above 1 survive until the conversion to SKColor limits them.
 */
using System.Globalization;
using SkiaSharp;

namespace Skirmish.Engine.Rendering;

/// <summary>An sRGB color with straight alpha. Components run from 0 to 1; light colors may exceed 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>Parses "#RGB", "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Color Hex(string text) =>
        TryHex(text, out var color) ? color : throw new FormatException($"\"{text}\" is not a valid color.");

    public static bool TryHex(string text, out Color color)
    {
        color = Clear;
        var digits = text.TrimStart('#');
        // Doubles each digit: "F80" becomes "FF8800", and the next step makes it opaque as
        // "FF8800FF".
        if (digits.Length == 3) digits = string.Concat(digits.Select(digit => $"{digit}{digit}"));
        if (digits.Length == 6) digits += "FF";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
            return false;
        // Red is in the highest byte and alpha in the lowest.
        color = new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    /// <summary>
    /// An amount outside 0 to 1 extrapolates.
    /// </summary>
    public static Color Lerp(Color from, Color to, float amount) => new(
        from.R + (to.R - from.R) * amount, from.G + (to.G - from.G) * amount,
        from.B + (to.B - from.B) * amount, from.A + (to.A - from.A) * amount);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Multiplies red, green and blue, keeping alpha.</summary>
    public Color MultiplyRgb(float factor) => new(R * factor, G * factor, B * factor, A);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static implicit operator SKColor(Color color) =>
        new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    /// <summary>
    /// Adding 0.5 makes the truncating cast round: 0.5 gives 127.5, then 128.
    /// </summary>
    private static byte ToByte(float amount) => (byte)(Math.Clamp(amount, 0, 1) * 255 + 0.5f);
}
