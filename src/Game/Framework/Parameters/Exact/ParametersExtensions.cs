/*
 * Compares each parameter's runtime type with T, so derived types do not match and asking for an
 * interface or abstract class finds nothing. The other methods all go through TryGetParameter,
 * which stops at the first match.
 */
using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Framework.Parameters.Exact;

/// <summary>Parameter lookups that match the exact type only.</summary>
public static class ParametersExtensions
{
    public static bool ContainParameter<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.TryGetParameter<T>(out _);

    public static T? GetParameter<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.TryGetParameter<T>(out var parameter) ? parameter : default;

    public static bool TryGetParameter<T>(this IEnumerable<IParameter> parameters, [MaybeNullWhen(false)] out T parameter)
        where T : IParameter
    {
        foreach (var candidate in parameters)
        {
            // A null element gives a null type, which differs from typeof(T), so it is skipped.
            if (candidate?.GetType() != typeof(T)) continue;
            parameter = (T)candidate;
            return true;
        }
        parameter = default;
        return false;
    }

    public static void RemoveParameter<T>(this ICollection<IParameter> parameters) where T : IParameter
    {
        if (parameters.TryGetParameter<T>(out var parameter)) parameters.Remove(parameter);
    }
}
