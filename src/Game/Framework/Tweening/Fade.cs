/*
 * Object overloads look for a ControlGroup and hand over to the group overloads, which tween its
 * alpha through To. The batch overloads call the object ones for each target and drop the returned
 * tweens. Image overloads stand apart: they run between fixed ends and change neither activation
 * nor running tweens.
 */
namespace Skirmish.Framework.Tweening;

/// <summary>
/// Fades objects in and out. An object without a <see cref="ControlGroup"/> is activated or deactivated immediately.
/// </summary>
public static class Fade
{
    /// <summary>
    /// The length of the fade, not a wait before it.
    /// </summary>
    private const float DefaultDelay = 0.2f;

    /// <summary>
    /// Null means there is no tween to wait for: the target is not alive or was activated at once.
    /// </summary>
    public static Tween? In(SceneObject? target)
    {
        if (!target.IsAlive()) return null;
        if (target.GetComponent<ControlGroup>() is { } group) return In(group);
        target.SetActive(true);
        return null;
    }

    public static Tween? Out(SceneObject? target, bool isDisable)
    {
        if (!target.IsAlive()) return null;
        if (target.GetComponent<ControlGroup>() is { } group) return Out(group, isDisable);
        if (isDisable) target.SetActive(false);
        return null;
    }

    public static Tween In(ControlGroup group)
    {
        group.Object.SetActive(true);
        return To(group, 1);
    }

    public static Tween Out(ControlGroup group, bool isDisable)
    {
        // The object stays active while fading and is deactivated only on completion. Without
        // isDisable it remains active at alpha 0.
        var fade = To(group, 0);
        return isDisable ? fade.OnComplete(() => group.Object.SetActive(false)) : fade;
    }

    public static Tween In(Image image) => image.FadeTo(1, DefaultDelay).From(0);
    public static Tween Out(Image image) => image.FadeTo(0, DefaultDelay).From(1);

    public static void In(params IEnumerable<Component?> components) => In(Objects(components));
    public static void Out(bool isDisable, params IEnumerable<Component?> components) => Out(isDisable, Objects(components));

    public static void In(params IEnumerable<SceneObject?> targets)
    {
        foreach (var target in targets) In(target);
    }

    public static void Out(bool isDisable, params IEnumerable<SceneObject?> targets)
    {
        foreach (var target in targets) Out(target, isDisable);
    }

    // Kills a running fade-out, which would otherwise deactivate the object after a later fade-in.
    private static ValueTween<float> To(ControlGroup group, float alpha)
    {
        Tween.KillAll(group);
        return group.FadeTo(alpha, DefaultDelay);
    }

    /// <summary>
    /// Dead components are dropped before their Object is read. The query is lazy, so each one is
    /// checked just before its own fade starts.
    /// </summary>
    private static IEnumerable<SceneObject?> Objects(IEnumerable<Component?> components) =>
        components.Where(LifetimeExtensions.IsAlive).Select(component => component?.Object);
}
