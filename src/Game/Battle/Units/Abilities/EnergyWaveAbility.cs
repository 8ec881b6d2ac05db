using System.Reactive.Subjects;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>
/// Sends out a growing ring that damages each enemy squad and barricade once. The cooldown starts when the ring has reached its
/// full radius. Emits at the start of each wave.
/// </summary>
public sealed class EnergyWaveAbility(EnergyWave energyWave, Unit parentUnit)
    : PermanentEffect, IAbility, IUpdateableUnitEffect, IObservable<System.Reactive.Unit>, IDisposable
{
    /// <summary>Great enough that the wave reaches every height of the map.</summary>
    private const float COLLIDER_HEIGHT = 30;

    private readonly Subject<System.Reactive.Unit> energyWaveTriggered = new();
    private readonly CapsuleCollider collider = new CapsuleCollider
    {
        Radius = energyWave.Radius,
        Height = COLLIDER_HEIGHT,
        IsSensor = true,
    }.Named("EnergyWaveAbility");

    private bool isEnergyWaveActive;
    private double currentCooldown;

    public float Radius => energyWave.Radius;

    public override void Activate()
    {
        collider.Object.Layer = parentUnit.Object.Layer;
        parentUnit.Has(collider);
    }

    public void Update()
    {
        if (isEnergyWaveActive || GameTime.Delta == 0) return;
        currentCooldown += GameTime.Delta;
        if (currentCooldown >= energyWave.Cooldown) StartWave().Forget();
    }

    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) => energyWaveTriggered.Subscribe(observer);

    public void Dispose() => collider.Object.Destroy();

    private async Task StartWave()
    {
        isEnergyWaveActive = true;
        energyWaveTriggered.OnNext(default);
        var hitTargets = new HashSet<IDamageable>();
        // An enemy at the centre is also touched between two waves, so it does not enter again.
        using var contacts = collider.Entered.Merge(collider.Stayed).Subscribe(other =>
        {
            if (other.GetComponent<IDamageable>() is { } target && hitTargets.Add(target)) ProvideDamage(target);
        });
        collider.Transform.LocalScale = Vector3.Zero;
        await collider.Transform.ScaleTo(1, energyWave.WaveMoveDuration).Eased(Ease.Linear).InGameTime().Completion;
        currentCooldown = 0;
        isEnergyWaveActive = false;
    }

    private void ProvideDamage(IDamageable target)
    {
        if (target.Type is DamageableType.Unit or DamageableType.DamageableObstacle && target.Owner != parentUnit.Owner)
            target.TakeDamage(new ConcreteDamage((int)energyWave.Damage), parentUnit);
    }
}
