/*
 * Searches parameters with OfType, so derived types and implementers of T match and null elements
 * are skipped. The array version of SetParameter leaves its input untouched, while the List
 * versions of the editing methods change the list in place.
 */
namespace Skirmish.Framework.Parameters.ByKind;

/// <summary>Parameter lookups that also match derived types.</summary>
public static class ParametersExtensions
{
    public static T? GetParameter<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.OfType<T>().FirstOrDefault();

    /// <summary>
    /// Compares with Equals: a record such as StringParameter matches by value, a class without its
    /// own Equals only by reference.
    /// </summary>
    public static T? GetParameter<T>(this IEnumerable<IParameter> parameters, T instance) where T : IParameter =>
        parameters.OfType<T>().FirstOrDefault(parameter => parameter.Equals(instance));

    public static List<T> GetParameters<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.OfType<T>().ToList();

    public static bool ContainsParameter<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.OfType<T>().Any();

    public static bool ContainsParameter<T>(this IEnumerable<IParameter> parameters, T instance) where T : IParameter =>
        parameters.OfType<T>().Any(parameter => parameter.Equals(instance));

    /// <summary>Returns a copy with the parameter appended. Lookups still find an earlier one of the same type first.</summary>
    public static IParameter[] SetParameter(this IParameter[] parameters, IParameter parameter) => [.. parameters, parameter];

    /// <summary>Replaces the parameter of exactly the same type, or appends it.</summary>
    public static void SetParameter<T>(this List<T> parameters, T parameter) where T : IParameter
    {
        // Compares runtime types rather than T. In a list of IParameterJson, setting an
        // OfferInfoParameter replaces the existing OfferInfoParameter and leaves an
        // AnalyticsTagParameter alone.
        var index = parameters.FindIndex(existing => existing?.GetType() == parameter.GetType());
        if (index < 0) parameters.Add(parameter);
        else parameters[index] = parameter;
    }

    /// <summary>
    /// Removes only the first match; later parameters of the same kind stay in the list.
    /// </summary>
    public static void RemoveParameter<T>(this List<IParameter> parameters) where T : IParameter
    {
        var index = parameters.FindIndex(parameter => parameter is T);
        if (index >= 0) parameters.RemoveAt(index);
    }

    public static void RemoveParameter<T>(this List<IParameter> parameters, T parameter) where T : IParameter =>
        parameters.Remove(parameter);
}
