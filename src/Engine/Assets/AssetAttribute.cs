namespace Skirmish.Engine.Assets;

/// <summary>
/// Registers a parameterless method of a static class as the factory of an asset, such as a mesh or a clip. It runs once per
/// host, and the result is shared.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public class AssetAttribute(string key, params string[] labels) : Attribute
{
    public string Key { get; } = key;
    public string[] Labels { get; } = labels;
}
