using System.Globalization;

namespace Skirmish.Framework.Values;

public static class SystemExtensions
{
    public static T? As<T>(this object? value) where T : class => value as T;
    public static bool Is<T>(this object? value) => value is T;

    /// <summary>Converts between primitive types and strings using the invariant culture.</summary>
    public static T Cast<T>(this IConvertible value) => (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
}
