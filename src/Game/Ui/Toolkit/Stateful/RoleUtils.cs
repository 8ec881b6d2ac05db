/*
 * Translates between a role's name, its number and its position in the list of its kind, where the
 * kind is given by a marker attribute type. GetMembers reads the marked enum by reflection and
 * keeps the list, and the other lookups work on that list. AddTemporaryRole appends to the same
 * list, so later lookups see the added role until Reset. A marker without an enum yields the
 * single name Unknown, index 0 and value 0.
 */
using System.Reflection;

namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>The names and values of roles, in declaration order, by the marker type of their kind.</summary>
public static class RoleUtils
{
    private static readonly HostLocal<Dictionary<Type, List<(string Name, int Value)>>> members = new(() => []);

    public static Type AnimatorRoleType => typeof(AnimatorRoleAttribute);
    public static Type ButtonRoleType => typeof(ButtonRoleAttribute);
    public static Type ContainerRoleType => typeof(ContainerRoleAttribute);
    public static Type DropdownRoleType => typeof(DropdownRoleAttribute);
    public static Type ImageRoleType => typeof(ImageRoleAttribute);
    public static Type InnerComponentRoleType => typeof(InnerComponentRoleAttribute);
    public static Type ObjectRoleType => typeof(ObjectRoleAttribute);
    public static Type SliderRoleType => typeof(SliderRoleAttribute);
    public static Type StateRoleType => typeof(StateRoleAttribute);
    public static Type TextInputRoleType => typeof(TextInputRoleAttribute);
    public static Type TextRoleType => typeof(TextRoleAttribute);
    public static Type ToggleRoleType => typeof(ToggleRoleAttribute);
    public static Type VideoPlayerRoleType => typeof(VideoPlayerRoleAttribute);

    /// <summary>
    /// Searches just the assembly that declares the marker, so a role enum must live beside its
    /// attribute.
    /// </summary>
    public static Type? GetRoleType(Type marker) =>
        marker.Assembly.GetTypes().FirstOrDefault(type => type.IsEnum && type.IsDefined(marker));

    public static string[] GetOptions(Type marker) =>
        GetMembers(marker) is { } roles ? [.. roles.Select(role => role.Name)] : [nameof(StateRole.Unknown)];

    /// <summary>Returns 0 for a value that the kind does not have.</summary>
    public static int GetIndex(Type marker, int value) =>
        Math.Max(GetMembers(marker)?.FindLastIndex(role => role.Value == value) ?? 0, 0);

    /// <summary>
    /// An index outside the list gives a default tuple, whose value is 0.
    /// </summary>
    public static int GetValue(Type marker, int index) => GetMembers(marker)?.ElementAtOrDefault(index).Value ?? 0;

    /// <summary>
    /// For ButtonRole and the value 5, the search gives -1, GetIndex raises it to 0, and the name
    /// is "Unknown".
    /// </summary>
    public static string GetName(Type marker, int value) => GetOptions(marker)[GetIndex(marker, value)];

    /// <summary>Adds a role that the enum does not have yet, until <see cref="Reset"/>.</summary>
    public static void AddTemporaryRole(Type marker, string name, int value)
    {
        // Compares names, not values. If two roles share a value, GetIndex picks the later one, so
        // an added role then supplies the name.
        if (!GetOptions(marker).Contains(name)) GetMembers(marker)?.Add((name, value));
    }

    /// <summary>"arena first-place" becomes "ArenaFirstPlace".</summary>
    public static string ClearName(string text) =>
        string.Concat(text.Split((char[]?)null).Select(StatefulUiUtils.CamelCase));

    public static void Reset() => members.Value.Clear();

    private static List<(string Name, int Value)>? GetMembers(Type marker)
    {
        if (members.Value.TryGetValue(marker, out var cached)) return cached;
        // A failed search is not cached, so the assembly is scanned again on the next call.
        if (GetRoleType(marker) is not { } roleType) return null;
        // Reflection promises no field order, so the metadata token restores the declaration order
        // that indexes rely on.
        var fields = roleType.GetFields(BindingFlags.Public | BindingFlags.Static).OrderBy(field => field.MetadataToken);
        // The unboxing needs enums whose underlying type is int.
        return members.Value[marker] = [.. fields.Select(field => (field.Name, (int)field.GetRawConstantValue()!))];
    }
}
