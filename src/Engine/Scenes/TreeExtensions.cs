namespace Skirmish.Engine.Scenes;

/// <summary>
/// Fluent methods for building object trees in templates. Each gives the component an object of its own if it has none.
/// </summary>
public static class TreeExtensions
{
    /// <summary>Adds each component that has its own object as a child, and attaches the others to the owner's object.</summary>
    public static T Has<T>(this T owner, params ReadOnlySpan<Component> components) where T : Component
    {
        owner.EnsureObject().Has(components);
        return owner;
    }

    public static SceneObject Has(this SceneObject owner, params ReadOnlySpan<Component> components)
    {
        foreach (var component in components)
        {
            if (component.IsAttached || component.HasOwnObject) component.Object.SetParent(owner, keepWorld: false);
            else owner.AddComponent(component);
        }
        return owner;
    }

    /// <summary>Attaches components to the owner's object; never adds children.</summary>
    public static T With<T>(this T owner, params ReadOnlySpan<Component> behaviours) where T : Component
    {
        owner.EnsureObject().With(behaviours);
        return owner;
    }

    public static T Named<T>(this T component, string name) where T : Component
    {
        component.EnsureObject().Name = name;
        return component;
    }

    public static T Tagged<T>(this T component, string tag) where T : Component
    {
        component.EnsureObject().Tag = tag;
        return component;
    }

    public static T OnLayer<T>(this T component, int layer) where T : Component
    {
        component.EnsureObject().Layer = layer;
        return component;
    }

    public static T Inactive<T>(this T component) where T : Component
    {
        component.EnsureObject().SetActive(false);
        return component;
    }

    /// <summary>Sets the local position.</summary>
    public static T At<T>(this T component, float x, float y, float z) where T : Component
    {
        component.EnsureObject().Transform.LocalPosition = new Vector3(x, y, z);
        return component;
    }

    /// <summary>Sets the local rotation, in degrees.</summary>
    public static T Rotated<T>(this T component, float yaw, float pitch = 0, float roll = 0) where T : Component
    {
        component.EnsureObject().Transform.LocalEulerAngles = new Vector3(pitch, yaw, roll);
        return component;
    }

    public static T Scaled<T>(this T component, float scale) where T : Component
    {
        component.EnsureObject().Transform.LocalScale = new Vector3(scale);
        return component;
    }
}
