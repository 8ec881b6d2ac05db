namespace Skirmish.Engine.Assets;

/// Marks a static method that builds a tree of objects under a key. It gets the root component of a new tree, or a
/// `SceneObject`, or a `Scene` to fill with roots, and runs anew for every instance.
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateAttribute(string key, params string[] labels) : Attribute
{
    public string Key { get; } = key;
    public string[] Labels { get; } = labels;
}
