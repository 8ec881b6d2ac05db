using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Engine.Assets;

/// Connects the parts of a new tree: public fields for components are links. One that must not be null and was left out
/// finds the only component of its type in the tree, an array takes those below its own object.
internal static class Links
{
    // Facts about types, the same for every host.
    private static readonly ConcurrentDictionary<Type, Link[]> known = new();

    public static void Resolve(string key, SceneObject root)
    {
        foreach (var sceneObject in root.Tree())
            foreach (var component in sceneObject.Components)
                foreach (var link in known.GetOrAdd(component.GetType(), Of)) Resolve(key, root, component, link);
    }

    private static void Resolve(string key, SceneObject root, Component owner, Link link)
    {
        var value = link.Field.GetValue(owner);
        if (value == null) link.Field.SetValue(owner, value = Find(key, root, owner, link));
        foreach (var target in value as object?[] ?? [value])
            if (IsOutside(target, root)) throw Error(key, owner, link, "leads out of the tree");
    }

    private static object? Find(string key, SceneObject root, Component owner, Link link)
    {
        if (link.IsArray)
        {
            var parts = owner.Object.Tree().SelectMany(part => part.Components)
                .Where(part => part != owner && link.Type.IsInstanceOfType(part)).ToArray();
            var array = Array.CreateInstance(link.Type, parts.Length);
            parts.CopyTo(array, 0);
            return array;
        }
        if (!link.IsRequired) return null;
        var found = root.Tree().SelectMany(part => part.Components).Where(link.Type.IsInstanceOfType).Take(2).ToArray();
        if (found.Length == 1) return found[0];
        // An interface may be served by something that is no component and comes later.
        if (link.Type.IsInterface) return null;
        throw Error(key, owner, link, found.Length == 0 ? "is not set" : $"is not set, and there are several {link.Type.Name}");
    }

    private static bool IsOutside(object? target, SceneObject root) => target switch
    {
        SceneObject sceneObject => !Belongs(sceneObject, root),
        Component component => !component.HasObject || !Belongs(component.Object, root),
        _ => false,
    };

    // Another template's copy may be linked too: that is how one template names what it will make more of.
    private static bool Belongs(SceneObject target, SceneObject root)
    {
        var top = target;
        while (top.Parent != null) top = top.Parent;
        return top == root || top.Scene != null && top.Scene == root.Scene || top.Template?.IsCopy(top) == true;
    }

    private static AssetException Error(string key, Component owner, Link link, string what) =>
        new($"Template \"{key}\": {owner.GetType().Name}.{link.Field.Name} {what}.");

    private static Link[] Of(Type type)
    {
        var nullability = new NullabilityInfoContext();
        return type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.IsInitOnly)
            .Select(field => (Field: field, Type: field.FieldType.IsArray ? field.FieldType.GetElementType()! : field.FieldType))
            .Where(link => IsPart(link.Type))
            .Select(link => new Link(link.Field, link.Type, link.Field.FieldType.IsArray,
                nullability.Create(link.Field).ReadState == NullabilityState.NotNull))
            .ToArray();
    }

    private static bool IsPart(Type type) =>
        type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type)
        || type is { IsInterface: true, IsGenericType: false } && type.Namespace?.StartsWith("System", StringComparison.Ordinal) == false;

    private sealed record Link(FieldInfo Field, Type Type, bool IsArray, bool IsRequired);
}
