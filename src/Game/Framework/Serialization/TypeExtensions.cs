using System.Collections.Concurrent;

namespace Skirmish.Framework.Serialization;

/// The game's own classes. They are facts, the same for every host.
public static class TypeExtensions
{
    private static readonly Lazy<Type[]> typesAll = new(() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name!.StartsWith("Skirmish", StringComparison.Ordinal))
        .SelectMany(assembly => assembly.GetTypes())
        .ToArray());

    private static readonly ConcurrentDictionary<Type, Type[]> typesCached = new();

    public static IReadOnlyList<Type> GetAllTypes() => typesAll.Value;

    /// The classes that can be made and used as that type.
    public static IReadOnlyList<Type> GetAllTypes(this Type baseType) => typesCached.GetOrAdd(baseType,
        wanted => GetAllTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(wanted)).ToArray());

    /// The class of that full name, for names that stand in settings.
    public static Type? Named(string? fullName) =>
        string.IsNullOrEmpty(fullName) ? null : GetAllTypes().FirstOrDefault(type => type.FullName == fullName);
}
