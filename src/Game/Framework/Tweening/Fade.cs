namespace Skirmish.Framework.Tweening;

/// Lets things appear and vanish softly. What has no group to fade is only switched.
public static class Fade
{
    private const float DefaultDelay = 0.2f;

    public static Tween? In(SceneObject? thing)
    {
        if (!thing.IsAlive()) return null;
        if (thing.Get<ControlGroup>() is { } group) return In(group);
        thing.SetActive(true);
        return null;
    }

    public static Tween? Out(SceneObject? thing, bool isDisable)
    {
        if (!thing.IsAlive()) return null;
        if (thing.Get<ControlGroup>() is { } group) return Out(group, isDisable);
        if (isDisable) thing.SetActive(false);
        return null;
    }

    public static Tween In(ControlGroup group)
    {
        group.Object.SetActive(true);
        return To(group, 1);
    }

    public static Tween Out(ControlGroup group, bool isDisable)
    {
        var fade = To(group, 0);
        return isDisable ? fade.WhenDone(() => group.Object.SetActive(false)) : fade;
    }

    public static Tween In(Image image) => image.FadeTo(1, DefaultDelay).From(0);
    public static Tween Out(Image image) => image.FadeTo(0, DefaultDelay).From(1);

    public static void In(params IEnumerable<Component?> components) => In(Objects(components));
    public static void Out(bool isDisable, params IEnumerable<Component?> components) => Out(isDisable, Objects(components));

    public static void In(params IEnumerable<SceneObject?> things)
    {
        foreach (var thing in things) In(thing);
    }

    public static void Out(bool isDisable, params IEnumerable<SceneObject?> things)
    {
        foreach (var thing in things) Out(thing, isDisable);
    }

    // Whoever changed his mind would see the thing switched off by the older fade.
    private static ValueTween<float> To(ControlGroup group, float alpha)
    {
        Tween.KillAll(group);
        return group.FadeTo(alpha, DefaultDelay);
    }

    private static IEnumerable<SceneObject?> Objects(IEnumerable<Component?> components) =>
        components.Where(LifeExtensions.IsAlive).Select(component => component?.Object);
}
