namespace Skirmish.Data.Utils;

/// <summary>Steps through an enum's values in ascending order.</summary>
public static class EnumExtension
{
    public static T GetFirstElement<T>() where T : struct, Enum => Enum.GetValues<T>()[0];

    public static T GetLastElement<T>() where T : struct, Enum => Enum.GetValues<T>()[^1];

    /// <summary>Stops at the last value.</summary>
    public static T Next<T>(this T value) where T : struct, Enum => Step(value, 1) ?? value;

    public static T NextLoop<T>(this T value) where T : struct, Enum => Step(value, 1) ?? GetFirstElement<T>();

    /// <summary>Stops at the first value.</summary>
    public static T Prev<T>(this T value) where T : struct, Enum => Step(value, -1) ?? GetFirstElement<T>();

    public static T PrevLoop<T>(this T value) where T : struct, Enum => Step(value, -1) ?? GetLastElement<T>();

    // An undefined value counts as index -1.
    private static T? Step<T>(T value, int offset) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        var index = Array.IndexOf(values, value) + offset;
        return index >= 0 && index < values.Length ? values[index] : null;
    }
}
