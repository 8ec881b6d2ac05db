using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views;

/// The number of a squad, and its end: it breaks apart and dissolves. Switched on again, it is whole.
public sealed class KilledPowerView : PowerView, IDisposable
{
    public SceneObject current = null!;
    public Collider sizeCollider = null!;
    public Particles killParticlePrefab = Host.Current.Assets.Get<Particles>("Effects/Blast.prefab");
    public AudioKey destroyAudio;
    public Debris[] ragDollParts = null!;
    public Model[] dissolveMeshes = null!;
    public Component[] disableComponents = [];
    public SceneObject[] disableObjects = [];
    public float destroyDelay = 1;
    public float killExplosionForce = 4;

    private readonly Dictionary<Debris, (Vector3 Position, Quaternion Rotation)> cachePositions = [];

    public async Task Kill()
    {
        var center = current.Transform.Position;
        var size = sizeCollider.Bounds.Size;
        foreach (var part in ragDollParts)
        {
            part.IsEnabled = true;
            part.Push(center, killExplosionForce, radius: Math.Max(size.X, Math.Max(size.Y, size.Z)));
        }
        destroyAudio.Play();
        killParticlePrefab.Instantiate().Transform.Position = center;
        foreach (var mesh in dissolveMeshes)
            Tween.To(1, 0, destroyDelay * 0.6f, left => mesh.Look.Dissolve = left).After(destroyDelay * 0.3f).UntilDisabled(this);
        Show(false);

        // Used again meanwhile, the squad lives on.
        await GameTime.Delay(destroyDelay, TokenUntilDisabled);
        current.SetActive(false);
    }

    public void Dispose()
    {
        foreach (var hidden in disableObjects) hidden.SetActive(false);
    }

    protected override void Enabled()
    {
        foreach (var mesh in dissolveMeshes) mesh.Look.Dissolve = 1;
        foreach (var part in ragDollParts)
        {
            part.IsEnabled = false;
            if (cachePositions.TryAdd(part, (part.Transform.LocalPosition, part.Transform.LocalRotation))) continue;
            (part.Transform.LocalPosition, part.Transform.LocalRotation) = cachePositions[part];
        }
        Show(true);
    }

    private void Show(bool isWhole)
    {
        foreach (var component in disableComponents) component.IsEnabled = isWhole;
        foreach (var hidden in disableObjects) hidden.SetActive(isWhole);
    }
}
