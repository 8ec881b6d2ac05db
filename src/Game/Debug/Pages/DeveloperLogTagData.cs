namespace Skirmish.Debug.Pages;

/// <summary>A tag that the developers' tools list.</summary>
public sealed record DeveloperLogTagData(string Tag);
