/*
 * Lets code that holds an IWithParameters owner query and edit its list without touching
 * Parameters itself. The lookups use the ByKind extensions, so they also match derived types,
 * while SetParameter replaces only an exact runtime type.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.Framework.Parameters.ByKind;

namespace Skirmish.Framework.Parameters;

public static class WithParametersExtensions
{
    /// <summary>Replaces the parameter of exactly the same type, or appends it.</summary>
    public static void SetParameter<T>(this IWithParameters<IParameterJson> owner, T parameter) where T : IParameterJson =>
        owner.Parameters.SetParameter(parameter);

    public static T? GetParameter<T>(this IWithParameters<IParameterJson> owner) where T : IParameterJson =>
        owner.Parameters.GetParameter<T>();

    /// <summary>
    /// The result is a new list, so adding to it does not change the owner.
    /// </summary>
    public static List<T> GetParameters<T>(this IWithParameters<IParameterJson> owner) where T : IParameterJson =>
        owner.Parameters.GetParameters<T>();

    public static bool ContainsParameter<T>(this IWithParameters<IParameterJson> owner) where T : IParameterJson =>
        owner.Parameters.ContainsParameter<T>();

    public static bool TryGetParameter<T>(this IWithParameters<IParameterJson> owner, [MaybeNullWhen(false)] out T parameter)
        where T : IParameterJson
    {
        // Presence is checked separately because a default value of T cannot show it when T is a
        // struct.
        parameter = owner.GetParameter<T>();
        return owner.ContainsParameter<T>();
    }

    public static void RemoveParameter<T>(this IWithParameters<IParameterJson> owner) where T : IParameterJson
    {
        // Repeats the ByKind removal because a List<IParameterJson> cannot be passed as a
        // List<IParameter>.
        var index = owner.Parameters.FindIndex(parameter => parameter is T);
        if (index >= 0) owner.Parameters.RemoveAt(index);
    }
}
