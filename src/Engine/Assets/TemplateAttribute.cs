namespace Skirmish.Engine.Assets;

/// <summary>
/// Registers a method of a static class that builds an object tree. The method runs for every instance and takes one parameter:
/// the new root component, a <see cref="SceneObject"/>, or a <see cref="Scene"/> to fill with roots.
/// </summary>
public sealed class TemplateAttribute(string key, params string[] labels) : AssetAttribute(key, labels);
