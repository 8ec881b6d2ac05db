using System.Globalization;

namespace Skirmish.Framework.Values;

public static class SystemExtensions
{
    public static T? As<T>(this object? value) where T : class => value as T;
    public static bool Is<T>(this object? value) => value is T;

    /// Converts numbers, texts and the like into each other.
    public static T Cast<T>(this IConvertible value) => (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
}
