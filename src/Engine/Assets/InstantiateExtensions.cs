namespace Skirmish.Engine.Assets;

public static class InstantiateExtensions
{
    /// <summary>
    /// Builds a new instance of the template that this object is the root of. Inner objects cannot be instantiated:
    /// a list item needs a template of its own.
    /// </summary>
    public static SceneObject Instantiate(this SceneObject original, SceneObject? parent = null) =>
        original.Template?.Instantiate(parent) ?? throw new InvalidOperationException(
            $"{original.Path} is not the root of a template. Give it a template of its own to instantiate it.");

    /// <summary>Instantiates the component's template and returns the matching component of the new root.</summary>
    public static T Instantiate<T>(this T original, SceneObject? parent = null) where T : Component
    {
        var index = SameType(original.Object).TakeWhile(component => component != original).Count();
        var instance = original.Object.Instantiate(parent);
        if (SameType(instance).ElementAtOrDefault(index) is T match) return match;
        instance.DestroyNow();
        throw new InvalidOperationException($"{original.GetType().Name} on {original.Object.Path} is not part of its template.");

        IEnumerable<Component> SameType(SceneObject root) =>
            root.Components.Where(other => other.GetType() == original.GetType());
    }
}
