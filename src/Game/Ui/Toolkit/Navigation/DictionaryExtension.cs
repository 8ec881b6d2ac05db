using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Ui.Toolkit.Navigation;

/// <summary>Lookups that match the first key that is the given type, derives from it or implements it.</summary>
public static class DictionaryExtension
{
    public static bool ContainsKeyAssignable<T>(this IReadOnlyDictionary<Type, T> dictionary, Type type) =>
        dictionary.TryGetValueAssignable(type, out _);

    public static bool TryGetValueAssignable<T>(
        this IReadOnlyDictionary<Type, T> dictionary, Type type, [MaybeNullWhen(false)] out T result)
    {
        var entry = dictionary.FirstOrDefault(candidate => candidate.Key.IsAssignableTo(type));
        result = entry.Value;
        return entry.Key != null;
    }
}
