namespace Skirmish.Framework.Parameters.ByKind;

/// Finds parameters of a kind, derived ones included.
public static class ParametersExtensions
{
    public static T? GetParameter<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.OfType<T>().FirstOrDefault();

    public static T? GetParameter<T>(this IEnumerable<IParameter> parameters, T instance) where T : IParameter =>
        parameters.OfType<T>().FirstOrDefault(parameter => parameter.Equals(instance));

    public static List<T> GetParameters<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.OfType<T>().ToList();

    public static bool ContainsParameter<T>(this IEnumerable<IParameter> parameters) where T : IParameter =>
        parameters.OfType<T>().Any();

    public static bool ContainsParameter<T>(this IEnumerable<IParameter> parameters, T instance) where T : IParameter =>
        parameters.OfType<T>().Any(parameter => parameter.Equals(instance));

    /// A new array with one more parameter at its end; those before it are found first.
    public static IParameter[] SetParameter(this IParameter[] parameters, IParameter parameter) => [.. parameters, parameter];

    /// Takes the place of the one of exactly the same class, or joins the list.
    public static void SetParameter<T>(this List<T> parameters, T parameter) where T : IParameter
    {
        var index = parameters.FindIndex(known => known?.GetType() == parameter.GetType());
        if (index < 0) parameters.Add(parameter);
        else parameters[index] = parameter;
    }

    public static void RemoveParameter<T>(this List<IParameter> parameters) where T : IParameter
    {
        var index = parameters.FindIndex(parameter => parameter is T);
        if (index >= 0) parameters.RemoveAt(index);
    }

    public static void RemoveParameter<T>(this List<IParameter> parameters, T parameter) where T : IParameter =>
        parameters.Remove(parameter);
}
