namespace Skirmish.Framework.Serialization;

/// A class named in settings.
public readonly record struct SerializedType(string? ClassName)
{
    public SerializedType(Type type) : this(type.FullName)
    {
    }

    /// None if the game has no class of that name.
    public Type? Value => TypeExtensions.Named(ClassName);
}
