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
    /// <summary>Prepares the parts whenever the object is enabled.</summary>
    public bool canCacheOnEnable = true;

    public Particles? destroyParticle = EffectPool.Template("Blast");
    public AudioKey destroyAudio = "explosion";
    public float particleScale = 1, explosionForce = 7, explosionRadius = 4;

    /// <summary>Seconds until the model is hidden.</summary>
    public float destroyDelay = 1.5f;

    /// <summary>Hidden at the end unless <see cref="doNotDisableOnShow"/>; by default the view's own object.</summary>
    public SceneObject? disableView;

    /// <summary>By default the view's own transform.</summary>
    public Transform? explosionCenter;

    /// <summary>The parts; by default all models below <see cref="disableView"/>.</summary>
    public Model[] meshes = [];

    /// <summary>What moves the parts of the living model, such as the spin of a rotor. It stops at once.</summary>
    public Component[] animators = [];

    public bool doNotDisableOnShow;

    /// <summary>Bounds of a random wait before anything happens, in milliseconds.</summary>
    public int minDestroyDelay, maxDestroyDelay;

    /// <summary>The new parent of the parts; by default the root of the scene that the model is in.</summary>
    public Transform? rootParent;

    private (Model Mesh, Debris Body)[] cache = [];

    public float DestroyDelay => destroyDelay;

    private SceneObject View => disableView ?? Object;

    public override void Show() => Play().Forget();

    /// <summary>Prepares the parts, which stay in their places until <see cref="Show"/>.</summary>
    public void Cache() => cache =
    [
        .. (meshes.Length > 0 ? meshes : View.FindAllInChildren<Model>()).Where(mesh => mesh.Mesh != null).Select(mesh =>
        {
            var body = mesh.Object.GetComponent<Debris>() ?? mesh.Object.AddComponent(new Debris { IsEnabled = false });
            body.Size = (mesh.Mesh!.BoundsMax - mesh.Mesh.BoundsMin) * mesh.Transform.Scale;
            return (mesh, body);
        }),
    ];

    /// <summary>Call <see cref="Cache"/> afterwards.</summary>
    public void SetCustomMeshes(Model[] meshes) => this.meshes = meshes;

    public void SetCustomAnimator(params Component[] animators) => this.animators = animators;

    protected override void OnEnabled()
    {
        if (canCacheOnEnable) Cache();
    }

    private async Task Play()
    {
        if (maxDestroyDelay != 0)
            await GameTime.Delay(Host.Current.Random.Range(minDestroyDelay, maxDestroyDelay) / 1000f, DestroyToken);
        foreach (var animator in animators) animator.IsEnabled = false;
        var center = (explosionCenter ?? Transform).Position;
        if (destroyParticle != null) EffectPool.Play(destroyParticle, center, particleScale);
        destroyAudio.Play();
        var parent = rootParent?.Object ?? GetRoot();
        foreach (var (mesh, body) in cache) BreakOff(mesh, body, parent, center);
        await GameTime.Delay(destroyDelay, DestroyToken);
        if (!doNotDisableOnShow) View.SetActive(false);
    }

    private void BreakOff(Model mesh, Debris body, SceneObject parent, Vector3 center)
    {
        // A turret must not follow the hull any more.
        if (mesh.Object != parent) mesh.Object.SetParent(parent);
        body.IsEnabled = true;
        body.AddExplosionImpulse(center, explosionForce, explosionRadius);
        var look = mesh.Look;
        Tween.To(1, 0, destroyDelay * 0.6f, value => look.Dissolve = value).Delayed(destroyDelay * 0.3f).UntilDestroyed(mesh);
    }

    private SceneObject GetRoot()
    {
        var root = Object;
        while (root.Parent is { } parent) root = parent;
        return root;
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
