/*
 * Switches groups of scene objects or components on or off. The overloads that take the flag first
 * accept loose arguments and forward to the sequence overloads. Those filter with IsAlive and pass
 * the rest to the NotNull variants, which hold the actual loops.
 */
namespace Skirmish.Framework.SceneObjects;

/// <summary>
/// Activates or enables many objects at once. Null and destroyed ones are skipped, except by the <c>NotNull</c> methods.
/// </summary>
public static class BehaviourExtensions
{
    public static void SetActive(bool isActive, params SceneObject?[] objects) => objects.SetActive(isActive);
    public static void SetActiveNotNull(bool isActive, params SceneObject[] objects) => objects.SetActiveNotNull(isActive);
    public static void SetEnable(bool isEnable, params Component?[] components) => components.SetEnable(isEnable);
    public static void SetEnableNotNull(bool isEnable, params Component[] components) => components.SetEnableNotNull(isEnable);

    /// <summary>
    /// The filter is lazy: each object is tested just before its turn, so one destroyed by an
    /// earlier activation in the same loop is still skipped.
    /// </summary>
    public static void SetActive(this IEnumerable<SceneObject?> objects, bool isActive) =>
        objects.Where(LifetimeExtensions.IsAlive)!.SetActiveNotNull(isActive);

    public static void SetActiveNotNull(this IEnumerable<SceneObject> objects, bool isActive)
    {
        foreach (var sceneObject in objects) sceneObject.SetActive(isActive);
    }

    public static void SetEnable(this IEnumerable<Component?> components, bool isEnable) =>
        components.Where(LifetimeExtensions.IsAlive)!.SetEnableNotNull(isEnable);

    public static void SetEnableNotNull(this IEnumerable<Component> components, bool isEnable)
    {
        foreach (var component in components) component.IsEnabled = isEnable;
    }
}
