using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Explodes once, when the first squad passes over it.</summary>
public class MineObstacle : BaseHexEntity, ISourceDamage
{
    public SphereCollider trigger = null!;
    public SceneObject body = null!;
    public AudioKey explosionKey;

    /// <summary>The number of squad members it kills.</summary>
    public int damage = 5;

    public Owner Owner => default;

    protected override void OnEnabled()
    {
        body.SetActive(true);
        trigger.Entered.Merge(trigger.Stayed).Subscribe(OnContact).UntilDisabled(this);
    }

    private void OnContact(Collider other)
    {
        if (!body.IsActive || other.Object.Layer != CoreConstants.UNIT_LAYER
            || !trigger.Bounds.Contains(other.Transform.Position)) return;
        if (other.Object.FindInParents<IDamageable>() is not { } target) return;
        body.SetActive(false);
        explosionKey.Play();
        Host.Current.Assets.Instantiate<Particles>("Effects/Blast.prefab").Transform.Position = Transform.Position;
        target.TakeDamage(new ConcreteUnitsDamage(damage), this);
    }
}
