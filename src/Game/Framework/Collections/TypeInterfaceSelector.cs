using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Framework.Collections;

/// A class that is some `T`, chosen by its full name in settings.
[method: JsonConstructor]
public readonly record struct TypeInterfaceSelector<T>([property: JsonProperty("selectedType")] string? TypeName)
{
    [JsonIgnore]
    public Type? SelectedType => TypeExtensions.Named(TypeName);

    public static List<Type> GetAvailableTypes() => [.. typeof(T).GetAllTypes()];
}
