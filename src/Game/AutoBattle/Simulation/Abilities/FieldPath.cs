using System.Globalization;
using System.Reflection;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Changes a number in a tree of records by its path, for example <c>abilities[0].effects[1].intensity</c>.</summary>
internal static class FieldPath
{
    /// <summary>Returns the changed record. It is unchanged if the path names no number. Arrays are changed in place.</summary>
    public static T Add<T>(T owner, string? path, float increment) where T : struct =>
        (T)Add(owner, (path ?? "").Split('.'), increment);

    private static object Add(object owner, ReadOnlySpan<string> path, float increment)
    {
        var parts = path[0].Split('[', ']');
        if (Find(owner, parts[0]) is not { CanWrite: true } field || field.GetValue(owner) is not { } value) return owner;
        if (path.Length > 1) AddInside(owner, field, value, parts, path[1..], increment);
        else if (parts.Length == 1 && value is float number) field.SetValue(owner, number + increment);
        else if (parts.Length == 1 && value is int count) field.SetValue(owner, (int)(count + increment));
        return owner;
    }

    // The records are copied when they are read, so each one is written back.
    private static void AddInside(
        object owner, PropertyInfo field, object value, string[] parts, ReadOnlySpan<string> path, float increment)
    {
        if (parts.Length == 1) field.SetValue(owner, Add(value, path, increment));
        else if (value is Array array && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var index)
            && index >= 0 && index < array.Length)
            array.SetValue(Add(array.GetValue(index)!, path, increment), index);
    }

    private static PropertyInfo? Find(object owner, string name) =>
        owner.GetType().GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase);
}
