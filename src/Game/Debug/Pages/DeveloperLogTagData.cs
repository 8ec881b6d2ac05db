namespace Skirmish.Debug.Pages;

/// <summary>A tag that the developers' tools list.</summary>
/// <param name="IsOn">Whether it is enabled at the start.</param>
public sealed record DeveloperLogTagData(string Tag, bool IsOn);
