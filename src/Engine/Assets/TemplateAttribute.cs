namespace Skirmish.Engine.Assets;

/// Marks a static method that builds a tree of objects under a key. It gets the root component of a new tree, or a
/// `SceneObject`, or a `Scene` to fill with roots, and runs anew for every instance.
public sealed class TemplateAttribute(string key, params string[] labels) : AssetAttribute(key, labels);
