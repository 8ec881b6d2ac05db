/*
 * Plays a squad's death and undoes it for the next spawn. Kill switches the debris parts on and
 * pushes them outwards, starts the blast, sound and dissolve, hides the living visuals and finally
 * deactivates the model. OnEnabled makes the meshes fully visible, switches the parts off, puts
 * them back in place and shows the living visuals again. Both go through SetDissolve and
 * SetAliveVisuals, so they act on the same meshes, components and objects.
 */
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views;

/// <summary>A squad's power label and death animation: the model breaks apart and dissolves. Re-enabling restores it.</summary>
public class KilledPowerView : PowerView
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

    /// <summary>From the unit's position to its model, which is higher for a flying unit.</summary>
    public Vector3 bodyOffset;

    /// <summary>
    /// Poses relative to the parent, stored on the first enabling and kept across spawns.
    /// </summary>
    private readonly Dictionary<Debris, (Vector3 Position, Quaternion Rotation)> cachePositions = [];

    public virtual async Task Kill()
    {
        var center = current.Transform.Position + bodyOffset;
        var size = sizeCollider.Bounds.Size;
        foreach (var part in ragDollParts)
        {
            part.IsEnabled = true;
            // The radius is the longest side of the collider's bounds: 3 for a box of 1 by 2 by 3.
            part.AddExplosionImpulse(center, killExplosionForce, radius: Math.Max(size.X, Math.Max(size.Y, size.Z)));
        }
        destroyAudio.Play();
        EffectPool.Play(killParticlePrefab, center);
        // With a destroyDelay of 1, the dissolve runs from 0.3 to 0.9, so it ends before the
        // deactivation. Disabling stops it, so it cannot fade a reused squad.
        Tween.To(1, 0, destroyDelay * 0.6f, SetDissolve).Delayed(destroyDelay * 0.3f).UntilDisabled(this);
        SetAliveVisuals(false);

        // Cancelled if the object is pooled and reused before the delay ends.
        await GameTime.Delay(destroyDelay, DisableToken);
        current.SetActive(false);
    }

    public override void Dispose()
    {
        foreach (var sceneObject in disableObjects) sceneObject.SetActive(false);
    }

    protected override void OnEnabled()
    {
        SetDissolve(1);
        foreach (var part in ragDollParts)
        {
            part.IsEnabled = false;
            // Succeeds only the first time, before an explosion has moved the part; later the
            // stored pose is restored.
            if (cachePositions.TryAdd(part, (part.Transform.LocalPosition, part.Transform.LocalRotation))) continue;
            (part.Transform.LocalPosition, part.Transform.LocalRotation) = cachePositions[part];
        }
        SetAliveVisuals(true);
    }

    private void SetDissolve(float visibility)
    {
        foreach (var mesh in dissolveMeshes) mesh.Look.Dissolve = visibility;
    }

    private void SetAliveVisuals(bool isAlive)
    {
        foreach (var component in disableComponents) component.IsEnabled = isAlive;
        foreach (var sceneObject in disableObjects) sceneObject.SetActive(isAlive);
    }
}
