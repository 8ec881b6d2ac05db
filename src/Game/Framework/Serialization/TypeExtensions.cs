using System.Collections.Concurrent;

namespace Skirmish.Framework.Serialization;

/// <summary>Cached type lookups in the game's own assemblies.</summary>
public static class TypeExtensions
{
    private static readonly Lazy<Type[]> typesAll = new(() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name!.StartsWith("Skirmish", StringComparison.Ordinal))
        .SelectMany(assembly => assembly.GetTypes())
        .ToArray());

    private static readonly ConcurrentDictionary<Type, Type[]> typesCached = new();

    public static IReadOnlyList<Type> GetAllTypes() => typesAll.Value;

    /// <summary>Returns the non-abstract types assignable to <paramref name="baseType"/>.</summary>
    public static IReadOnlyList<Type> GetAllTypes(this Type baseType) => typesCached.GetOrAdd(baseType,
        target => GetAllTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(target)).ToArray());

    /// <summary>Returns the base classes, from the direct one up to object, and then all interfaces.</summary>
    public static IEnumerable<Type> GetBaseTypes(this Type type)
    {
        for (var baseType = type.BaseType; baseType != null; baseType = baseType.BaseType) yield return baseType;
        foreach (var implemented in type.GetInterfaces()) yield return implemented;
    }

    /// <summary>Finds a type by its full name, or returns null.</summary>
    public static Type? FindByFullName(string? fullName) =>
        string.IsNullOrEmpty(fullName) ? null : GetAllTypes().FirstOrDefault(type => type.FullName == fullName);
}
