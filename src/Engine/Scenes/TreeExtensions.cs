namespace Skirmish.Engine.Scenes;

/// Lets trees of objects be written as the trees that they are.
public static class TreeExtensions
{
    /// Adds parts: what already has an object of its own becomes a child, any other component joins this object.
    public static T Has<T>(this T owner, params ReadOnlySpan<Component> parts) where T : Component
    {
        owner.EnsureObject().Has(parts);
        return owner;
    }

    public static SceneObject Has(this SceneObject owner, params ReadOnlySpan<Component> parts)
    {
        foreach (var part in parts)
        {
            if (part.HasObject || part.BringsObject) part.Object.SetParent(owner, keepWorld: false);
            else owner.Add(part);
        }
        return owner;
    }

    /// Adds behaviours to the very object that this component is on.
    public static T With<T>(this T owner, params ReadOnlySpan<Component> behaviours) where T : Component
    {
        owner.EnsureObject().With(behaviours);
        return owner;
    }

    public static T Named<T>(this T part, string name) where T : Component
    {
        part.EnsureObject().Name = name;
        return part;
    }

    public static T Tagged<T>(this T part, string tag) where T : Component
    {
        part.EnsureObject().Tag = tag;
        return part;
    }

    public static T OnLayer<T>(this T part, int layer) where T : Component
    {
        part.EnsureObject().Layer = layer;
        return part;
    }

    /// Switched off until somebody activates it.
    public static T Asleep<T>(this T part) where T : Component
    {
        part.EnsureObject().SetActive(false);
        return part;
    }

    /// Gives the part an object of its own at this place relative to its parent.
    public static T At<T>(this T part, float x, float y, float z) where T : Component
    {
        part.EnsureObject().Transform.LocalPosition = new Vector3(x, y, z);
        return part;
    }

    /// Yaw, pitch and roll in degrees.
    public static T Turned<T>(this T part, float yaw, float pitch = 0, float roll = 0) where T : Component
    {
        part.EnsureObject().Transform.LocalAngles = new Vector3(pitch, yaw, roll);
        return part;
    }

    public static T Scaled<T>(this T part, float scale) where T : Component
    {
        part.EnsureObject().Transform.LocalScale = new Vector3(scale);
        return part;
    }
}
