using System.Reflection;

namespace Skirmish.Backend.Services;

/// <summary>Finds the members of a request or body by their attributes.</summary>
internal static class RequestMembers
{
    /// <summary>
    /// Those of the primary constructor come first, in its order, and those of base classes last. Includes members that are not
    /// public.
    /// </summary>
    public static IEnumerable<PropertyInfo> Find<TAttribute>(Type type) where TAttribute : Attribute => GetParameters(type)
        .Select(parameter => type.GetProperty(parameter.Name!)!).Concat(GetProperties(type)).DistinctBy(property => property.Name)
        .Where(property => property.FindAttribute<TAttribute>() != null);

    /// <summary>The attribute of a property, or of the constructor parameter that declares the property.</summary>
    public static TAttribute? FindAttribute<TAttribute>(this PropertyInfo property) where TAttribute : Attribute =>
        property.GetCustomAttribute<TAttribute>() ?? GetParameters(property.DeclaringType!)
            .FirstOrDefault(parameter => parameter.Name == property.Name)?.GetCustomAttribute<TAttribute>();

    /// <summary>Returns the value. An exception of the property is thrown as it is.</summary>
    public static object? Read(this PropertyInfo property, object owner) =>
        property.GetValue(owner, BindingFlags.DoNotWrapExceptions, binder: null, index: null, culture: null);

    /// <exception cref="ArgumentNullException">A member with <see cref="RequiredAttribute"/> is null or empty.</exception>
    public static void CheckRequired(object request)
    {
        foreach (var property in Find<RequiredAttribute>(request.GetType()))
            if (property.Read(request) is null or "") throw new ArgumentNullException(property.Name);
        foreach (var property in Find<BodyParameterAttribute>(request.GetType()))
            if (property.Read(request) is WireRecord body) CheckRequired(body);
    }

    /// <summary>The parameters of the record's primary constructor, which all have properties.</summary>
    private static ParameterInfo[] GetParameters(Type type) => type.GetConstructors()
        .Select(constructor => constructor.GetParameters())
        .Where(parameters => parameters.All(parameter => type.GetProperty(parameter.Name!) != null))
        .MaxBy(parameters => parameters.Length) ?? [];

    private static IEnumerable<PropertyInfo> GetProperties(Type? type) => type == null ? [] : type.GetProperties(
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        .Concat(GetProperties(type.BaseType));
}
