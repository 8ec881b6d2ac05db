namespace Skirmish.Framework.Layout;

public static class BigIntExtensions
{
    private const int Digits4 = 10000;

    /// Large numbers in thousands: 12345 is 12.35k.
    public static string FormatInt(this int value) => value < Digits4 ? $"{value}" : $"{Math.Round((double)(value / 1000f), 2)}k";
}
