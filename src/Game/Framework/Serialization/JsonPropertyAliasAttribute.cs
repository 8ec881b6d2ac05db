namespace Skirmish.Framework.Serialization;

/// More JSON names under which a member is read.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonPropertyAliasAttribute(params string[] aliases) : Attribute
{
    public string[] Aliases { get; } = aliases;
}
