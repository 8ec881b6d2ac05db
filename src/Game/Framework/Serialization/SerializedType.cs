namespace Skirmish.Framework.Serialization;

/// <summary>A serializable reference to a type by its full name.</summary>
public readonly record struct SerializedType(string? ClassName)
{
    public SerializedType(Type type) : this(type.FullName)
    {
    }

    /// <summary>Null if the game's assemblies have no type of that name.</summary>
    public Type? Value => TypeExtensions.FindByFullName(ClassName);
}
