namespace Skirmish.Engine.Assets;

/// <summary>
/// Marks a member that a content file must contain. <see cref="ContentJson"/> rejects the file if the member is missing or
/// null, or is an empty string or collection.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RequiredContentAttribute : Attribute;
