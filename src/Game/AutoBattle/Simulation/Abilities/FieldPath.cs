using System.Globalization;
using System.Reflection;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Changes a number in a tree of records by its path, for example <c>abilities[0].effects[1].intensity</c>.</summary>
internal static class FieldPath
{
    /// <summary>Has no effect if the path names no number.</summary>
    public static void Add(object owner, string path, float increment)
    {
        var segments = path.Split('.');
        object? parent = owner;
        foreach (var segment in segments.AsSpan(..^1)) parent = parent == null ? null : GetValue(parent, segment);
        if (parent == null || Find(parent, segments[^1]) is not { CanWrite: true } field) return;
        switch (field.GetValue(parent))
        {
            case float value: field.SetValue(parent, value + increment); break;
            case int value: field.SetValue(parent, (int)(value + increment)); break;
        }
    }

    private static object? GetValue(object parent, string segment)
    {
        var parts = segment.Split('[', ']');
        var value = Find(parent, parts[0])?.GetValue(parent);
        if (parts.Length == 1) return value;
        return value is Array array && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var index)
            && index >= 0 && index < array.Length ? array.GetValue(index) : null;
    }

    private static PropertyInfo? Find(object owner, string name) =>
        owner.GetType().GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase);
}
