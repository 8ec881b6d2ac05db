using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Engine.Assets;

/// <summary>
/// Fills and validates the links of a newly built tree. A link is a public field that refers to a component or object. An unset
/// non-nullable link gets the only component of its type in the tree; an unset array gets all matching components on its owner's
/// object and descendants.
/// </summary>
internal static class TemplateLinks
{
    // Reflection cache, shared by all hosts.
    private static readonly ConcurrentDictionary<Type, Link[]> cache = new();

    public static void Resolve(string key, SceneObject root)
    {
        var components = root.FindAllInChildren<Component>(includeInactive: true);
        foreach (var owner in components)
            foreach (var link in cache.GetOrAdd(owner.GetType(), FindLinkFields))
            {
                var value = link.Field.GetValue(owner);
                if (value == null) link.Field.SetValue(owner, value = Find(key, components, owner, link));
                foreach (var target in value as object?[] ?? [value])
                    if (IsOutside(target, root)) throw Error(key, owner, link, "points outside the tree");
            }
    }

    private static object? Find(string key, IReadOnlyList<Component> components, Component owner, Link link)
    {
        if (link.IsArray)
        {
            var matches = owner.Object.FindAllInChildren<Component>(includeInactive: true)
                .Where(candidate => candidate != owner && link.Type.IsInstanceOfType(candidate)).ToArray();
            var array = Array.CreateInstance(link.Type, matches.Length);
            matches.CopyTo(array, 0);
            return array;
        }
        if (!link.IsRequired) return null;
        var found = components.Where(link.Type.IsInstanceOfType).Take(2).ToArray();
        if (found.Length == 1) return found[0];
        // An interface field may be assigned later, with an object that is not a component.
        if (link.Type.IsInterface) return null;
        throw Error(key, owner, link,
            found.Length == 0 ? "is not set" : $"is not set, and the tree has more than one {link.Type.Name}");
    }

    private static bool IsOutside(object? target, SceneObject root) => target switch
    {
        SceneObject sceneObject => !IsValidTarget(sceneObject, root),
        Component component => !component.IsAttached || !IsValidTarget(component.Object, root),
        _ => false,
    };

    // A link may also point to another template's prototype, which the owner instantiates later, for example for list items.
    private static bool IsValidTarget(SceneObject target, SceneObject root)
    {
        var targetRoot = target;
        while (targetRoot.Parent != null) targetRoot = targetRoot.Parent;
        return targetRoot == root || targetRoot.Scene != null && targetRoot.Scene == root.Scene
            || targetRoot.Template?.IsPrototype(targetRoot) == true;
    }

    private static AssetException Error(string key, Component owner, Link link, string problem) =>
        new($"Template \"{key}\": {owner.GetType().Name}.{link.Field.Name} {problem}.");

    private static Link[] FindLinkFields(Type type)
    {
        var nullability = new NullabilityInfoContext();
        return type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.IsInitOnly)
            .Select(field => (Field: field, Type: field.FieldType.IsArray ? field.FieldType.GetElementType()! : field.FieldType))
            .Where(link => IsLinkType(link.Type))
            .Select(link => new Link(link.Field, link.Type, link.Field.FieldType.IsArray,
                nullability.Create(link.Field).ReadState == NullabilityState.NotNull))
            .ToArray();
    }

    private static bool IsLinkType(Type type) =>
        type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type)
        || type is { IsInterface: true, IsGenericType: false }
            && type.Namespace?.StartsWith("System", StringComparison.Ordinal) == false;

    private sealed record Link(FieldInfo Field, Type Type, bool IsArray, bool IsRequired);
}
