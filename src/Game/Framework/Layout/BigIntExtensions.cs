namespace Skirmish.Framework.Layout;

public static class BigIntExtensions
{
    private const int Digits4 = 10000;

    /// <summary>Abbreviates values from 10000 up: 12345 becomes "12.35k".</summary>
    public static string FormatInt(this int value) => value < Digits4 ? $"{value}" : $"{Math.Round((double)(value / 1000f), 2)}k";
}
