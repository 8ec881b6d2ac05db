namespace Skirmish.Engine.Assets;

public static class Instantiation
{
    /// A new living object like this one, from the template that this one came from.
    public static SceneObject Instantiate(this SceneObject original, SceneObject? parent = null)
    {
        var origin = original.Origin
            ?? throw new InvalidOperationException($"{original.Path} comes from no template and cannot be made again.");
        return origin.Template.Instantiate(origin.Part, parent);
    }

    /// The same component of a new tree.
    public static T Instantiate<T>(this T original, SceneObject? parent = null) where T : Component
    {
        var place = original.Object.ComponentList.IndexOf(original);
        return (T)original.Object.Instantiate(parent).ComponentList[place];
    }
}
