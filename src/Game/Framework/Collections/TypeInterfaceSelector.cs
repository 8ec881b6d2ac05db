using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Collections;

/// <summary>A serializable reference, by full name, to a type assignable to <typeparamref name="T"/>.</summary>
[method: JsonConstructor]
public readonly record struct TypeInterfaceSelector<T>([property: JsonProperty("selectedType")] string? TypeName)
{
    [JsonIgnore]
    public Type? SelectedType => TypeExtensions.FindByFullName(TypeName);

    public static List<Type> GetAvailableTypes() => [.. typeof(T).GetAllTypes()];
}
