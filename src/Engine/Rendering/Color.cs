using System.Globalization;
using SkiaSharp;

namespace Skirmish.Engine.Rendering;

/// A colour as screens know it, each part from 0 to 1 (more is allowed where light is added up).
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// From "#RGB", "#RRGGBB" or "#RRGGBBAA".
    public static Color Hex(string text) =>
        TryHex(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour.");

    public static bool TryHex(string text, out Color color)
    {
        color = Clear;
        var digits = text.TrimStart('#');
        if (digits.Length == 3) digits = string.Concat(digits.Select(digit => $"{digit}{digit}"));
        if (digits.Length == 6) digits += "FF";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value)) return false;
        color = new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static Color Lerp(Color from, Color to, float part) => new(
        from.R + (to.R - from.R) * part, from.G + (to.G - from.G) * part,
        from.B + (to.B - from.B) * part, from.A + (to.A - from.A) * part);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// Darker below 1, lighter above.
    public Color Times(float light) => new(R * light, G * light, B * light, A);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static implicit operator SKColor(Color color) =>
        new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    private static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
