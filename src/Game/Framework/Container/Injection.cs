using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Framework.Container;

/// <summary>Calls the <see cref="InjectAttribute"/> methods of components.</summary>
public static class Injection
{
    // Reflection cache; safe to share between hosts.
    private static readonly ConcurrentDictionary<Type, MethodInfo[]> methodCache = new();

    /// <summary>Instantiates the template and injects all its components before their lifecycle callbacks run.</summary>
    public static T Instantiate<T>(this IAppResolver resolver, T template, SceneObject? parent = null) where T : Component
    {
        var assets = Host.Current.Assets;
        assets.Instantiating += Inject;
        try { return template.Instantiate(parent); }
        finally { assets.Instantiating -= Inject; }

        void Inject(SceneObject instance)
        {
            // Unsubscribe now, so that objects instantiated by the instance's own callbacks are not injected.
            assets.Instantiating -= Inject;
            resolver.Inject(instance);
        }
    }

    public static void Inject(this IAppResolver resolver, SceneObject root)
    {
        foreach (var component in root.SelfAndDescendants().SelectMany(sceneObject => sceneObject.Components).ToList())
            foreach (var method in methodCache.GetOrAdd(component.GetType(), MethodsOf))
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
        var declared = type.GetMethods(flags | BindingFlags.DeclaredOnly)
            .Where(method => method.IsDefined(typeof(InjectAttribute)));
        // A virtual method and its overrides are one call.
        return [.. MethodsOf(type.BaseType).Concat(declared).DistinctBy(method => method.GetBaseDefinition())];
    }
}
