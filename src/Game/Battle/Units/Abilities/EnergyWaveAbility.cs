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
    private readonly List<Collider> colliders = [];
    private readonly HashSet<IDamageable> hitTargets = [];
    private bool isEnergyWaveActive;
    private double time;

    public float Radius => energyWave.Radius;
    public float Duration => energyWave.WaveMoveDuration;

    public void Update()
    {
        if (GameTime.Delta == 0) return;
        time += GameTime.Delta;
        if (isEnergyWaveActive) Expand();
        else if (time >= energyWave.Cooldown) StartWave();
    }

    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) => energyWaveTriggered.Subscribe(observer);

    public void Dispose() => isEnergyWaveActive = false;

    private void StartWave()
    {
        (isEnergyWaveActive, time) = (true, 0);
        hitTargets.Clear();
        energyWaveTriggered.OnNext(default);
    }

    private void Expand()
    {
        var isComplete = time >= Duration;
        var radius = isComplete ? Radius : Radius * (float)time / Duration;
        Host.Current.Overlaps.InCapsule(parentUnit.Transform.Position, radius, COLLIDER_HEIGHT, colliders);
        foreach (var collider in colliders)
            if (collider.GetComponent<IDamageable>() is { } target && hitTargets.Add(target)) ProvideDamage(target);
        if (isComplete) (isEnergyWaveActive, time) = (false, 0);
    }

    private void ProvideDamage(IDamageable target)
    {
        if (target.Type is DamageableType.Unit or DamageableType.DamageableObstacle && target.Owner != parentUnit.Owner)
            target.TakeDamage(new ConcreteDamage((int)energyWave.Damage), parentUnit);
    }
}
