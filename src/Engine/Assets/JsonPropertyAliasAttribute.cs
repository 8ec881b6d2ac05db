namespace Skirmish.Engine.Assets;

/// <summary>Alternative JSON names accepted when the member is deserialized.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonPropertyAliasAttribute(params string[] aliases) : Attribute
{
    public string[] Aliases { get; } = aliases;
}
