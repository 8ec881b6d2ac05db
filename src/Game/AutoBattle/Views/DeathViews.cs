using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the death of a unit. It is played once.</summary>
public abstract class BaseDeathView : Component
{
    public abstract void Show();
}

/// <summary>The model breaks into its parts, which an explosion throws away and which then dissolve.</summary>
public sealed class RagdollDeathView : BaseDeathView
{
    public Particles? destroyParticle = EffectPool.Template("Blast");
    public AudioKey destroyAudio = "explosion";
    public float particleScale = 1, explosionForce = 7, explosionRadius = 4;

    /// <summary>Seconds until the model is hidden.</summary>
    public float destroyDelay = 1.5f;

    /// <summary>The parts; by default all models below <see cref="disableView"/>.</summary>
    public Model[] meshes = [];

    /// <summary>Hidden at the end unless <see cref="doNotDisableOnShow"/>; by default the view's own object.</summary>
    public SceneObject? disableView;

    /// <summary>By default the view's own object.</summary>
    public SceneObject? explosionCenter;

    /// <summary>The new parent of the parts; by default <see cref="disableView"/>.</summary>
    public SceneObject? rootParent;

    public bool doNotDisableOnShow;

    /// <summary>Disabled at once, such as the animation of a rotor.</summary>
    public Component[] animators = [];

    /// <summary>Bounds of a random wait before anything happens, in seconds.</summary>
    public float minDestroyDelay, maxDestroyDelay;

    public override void Show() => Play().Forget();

    private async Task Play()
    {
        if (maxDestroyDelay > 0)
            await GameTime.Delay(Host.Current.Random.Range(minDestroyDelay, maxDestroyDelay), DestroyToken);
        foreach (var animator in animators) animator.IsEnabled = false;
        var center = (explosionCenter ?? Object).Transform.Position;
        if (destroyParticle != null) EffectPool.Play(destroyParticle, center, particleScale);
        destroyAudio.Play();
        var view = disableView ?? Object;
        foreach (var mesh in meshes.Length > 0 ? meshes : view.FindAllInChildren<Model>())
            BreakOff(mesh, rootParent ?? view, center);
        await GameTime.Delay(destroyDelay, DestroyToken);
        if (!doNotDisableOnShow) view.SetActive(false);
    }

    private void BreakOff(Model mesh, SceneObject parent, Vector3 center)
    {
        if (mesh.Mesh is not { } shape) return;
        // A turret must not follow the hull any more.
        if (mesh.Object != parent) mesh.Object.SetParent(parent);
        var part = mesh.Object.AddComponent(new Debris { Size = (shape.BoundsMax - shape.BoundsMin) * mesh.Transform.Scale });
        part.AddExplosionImpulse(center, explosionForce, explosionRadius);
        var look = mesh.Look;
        Tween.To(1, 0, destroyDelay * 0.6f, value => look.Dissolve = value).Delayed(destroyDelay * 0.3f).UntilDestroyed(this);
    }
}

/// <summary>Replaces some objects by others.</summary>
public sealed class ChangeObjectsStateDeathView : BaseDeathView
{
    public SceneObject[] enableObjects = [], disableObjects = [];

    public override void Show()
    {
        foreach (var shown in enableObjects) shown.SetActive(true);
        foreach (var hidden in disableObjects) hidden.SetActive(false);
    }
}

public sealed class CompositeDeathView : BaseDeathView
{
    public BaseDeathView[] views = [];

    public override void Show()
    {
        foreach (var view in views) view.Show();
    }
}
