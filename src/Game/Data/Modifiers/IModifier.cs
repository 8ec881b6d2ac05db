/*
 * Defines modifiers of a float and how two of them combine. IMergableModifier routes the untyped
 * merge to the typed one, so an implementer writes only the latter.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Modifiers;

/// <summary>Changes a value. Modifiers are applied in ascending priority.</summary>
public interface IModifier : IJsonConvertable
{
    [JsonProperty("priority")] int Priority { get; }

    float Apply(float value);
}

public interface IMergableModifier<T> : IModifier, IMergable<IModifier> where T : IModifier
{
    /// <summary>
    /// Callers must pass a modifier that is a T; another type throws.
    /// </summary>
    IModifier IMergable<IModifier>.Merge(IModifier other) =>
        other is T typed ? Merge(typed) : throw new ArgumentException($"Cannot merge a {typeof(T)} with type {other.GetType()}");

    T Merge(T other);
}
