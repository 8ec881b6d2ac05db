namespace Skirmish.Engine.Assets;

/// Marks a static method without parameters that makes something under a key: a mesh, a picture, a clip. It runs once,
/// and all share what it made.
[AttributeUsage(AttributeTargets.Method)]
public class AssetAttribute(string key, params string[] labels) : Attribute
{
    public string Key { get; } = key;
    public string[] Labels { get; } = labels;
}
