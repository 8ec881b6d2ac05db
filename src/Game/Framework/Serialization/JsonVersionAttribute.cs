namespace Skirmish.Framework.Serialization;

/// <summary>
/// The current format version of a stored type, for <see cref="JsonVersioningConverter"/>. For each version N from 1 up, the
/// type declares <c>static JObject Migrate_N(JObject json)</c>, which converts version N - 1 to N.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class JsonVersionAttribute(int version) : Attribute
{
    public int Version { get; } = version;
}
