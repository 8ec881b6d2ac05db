using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Framework.Container;

/// Gives components their services.
public static class Injection
{
    // Facts about types, the same for every host.
    private static readonly ConcurrentDictionary<Type, MethodInfo[]> known = new();

    /// A new living copy of the template, every part of it with its services.
    public static T Instantiate<T>(this IAppResolver resolver, T template, SceneObject? parent = null) where T : Component
    {
        var assets = Host.Current.Assets;
        assets.Copied += Inject;
        try { return template.Instantiate(parent); }
        finally { assets.Copied -= Inject; }

        void Inject(SceneObject copy)
        {
            // What the copy itself makes once it lives is not ours.
            assets.Copied -= Inject;
            resolver.Inject(copy);
        }
    }

    public static void Inject(this IAppResolver resolver, SceneObject root)
    {
        foreach (var component in root.Tree().SelectMany(part => part.Components).ToList())
            foreach (var method in known.GetOrAdd(component.GetType(), MethodsOf))
            {
                var services = method.GetParameters().Select(parameter => resolver.Resolve(parameter.ParameterType));
                method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [.. services], null);
            }
    }

    // Reflection omits the private methods of base classes, so each class is searched separately, base classes first.
    private static MethodInfo[] MethodsOf(Type? type)
    {
        if (type == null) return [];
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var declared = type.GetMethods(flags | BindingFlags.DeclaredOnly).Where(method => method.IsDefined(typeof(InjectAttribute)));
        // A virtual method and its overrides are one call.
        return [.. MethodsOf(type.BaseType).Concat(declared).DistinctBy(method => method.GetBaseDefinition())];
    }
}
