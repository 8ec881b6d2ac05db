/*
 * Keeps one building's power and owner in step with time, arriving squads and damage. Capture
 * handles squads and TakeDamage other blows; both lead to ResolveAttack when the owner may change,
 * and losses from blows or decay go through ReducePower, which reports them. Once the
 * three-argument Initialize has run, OnUpdate grows or decays the power and draws the progress.
 * Set the owner and the start power first, since growth reads both.
 */
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Power;

/// <summary>
/// A building's power and owner. Power grows up to the maximum, decays when above it, and is spent on squads. An attacker with
/// more power captures the building.
/// </summary>
public sealed class OccupiedComponent : Component, IOwner, IInitializedOccupied, IConsumablePower, IGrowthPower
{
    private const float SecondsToLosePoint = 1;

    public OccupiedOwnerView occupiedOwnerView = null!;
    public GrowthPowerView powerView = null!;
    public AudioKey playerCapturedAudio, playerLostAudio, playerAccumulatePower;
    public bool canPowerGrowth = true;

    private readonly Subject<Owner> ownerChanged = new();
    private readonly Subject<DamageData> takenDamage = new();
    private ReactiveProperty<int> power = new();
    private int currentGrowthValue;
    private float currentGrowthDuration;
    private bool hasStarted;

    // Doubles, because 60 frame times summed as floats fall short of one second.
    private double previousGrowthTime, previousDecreasePowerTime;

    public Owner Owner { get; private set; }
    public int MaxPower { get; private set; }
    public IReadOnlyReactiveProperty<int> Power => power;
    public bool CanPowerGrowth => canPowerGrowth;
    public bool CanSpent => power.Value > 0;

    IPower IOccupied.Power => this;

    public void Initialize(Owner owner)
    {
        Owner = owner;
        occupiedOwnerView.Render(owner);
    }

    /// <summary>
    /// Replaces the property instead of setting it, so a subscription made through Power before
    /// this call stays on the old one. Call it before others subscribe.
    /// </summary>
    public void Initialize(int startPower)
    {
        power = new ReactiveProperty<int>(startPower);
        power.Subscribe(powerView.Render);
    }

    public void Initialize(int maxPower, int growthValue, float growthDuration)
    {
        MaxPower = maxPower;
        currentGrowthValue = growthValue;
        currentGrowthDuration = growthDuration;
        previousGrowthTime = 0;
        hasStarted = true;
        powerView.RenderProgress(0, false);
    }

    /// <summary>
    /// Stops growth and decay only; power, owner and subscribers stay for the next start.
    /// </summary>
    public void Dispose()
    {
        hasStarted = false;
        powerView.RenderProgress(0, false);
    }

    /// <summary>
    /// Subtracts without a floor and emits no DamageData, so the caller must keep spentPower within
    /// the current power.
    /// </summary>
    public void Spent(int spentPower) => power.Value -= spentPower;

    public void Capture(IInvader invader)
    {
        var damage = invader.GetDamage(this);
        var owner = invader.Owner.Owner;
        if (owner != Owner)
        {
            ResolveAttack(damage, owner);
            return;
        }
        // May go above MaxPower: 18 plus 5 with a maximum of 20 gives 23, which Decay wears down
        // by one point a second.
        power.Value += (int)damage.Value;
        PlayAudio(owner);
    }

    public void TakeDamage(IDamage damage, ISourceDamage? source)
    {
        if (damage is IOccupationDamage occupation) ResolveAttack(damage, occupation.Owner);
        else ReducePower(damage);
    }

    public IDisposable Subscribe(IObserver<Owner> observer) => ownerChanged.Subscribe(observer);
    public IDisposable Subscribe(IObserver<DamageData> observer) => takenDamage.Subscribe(observer);

    protected override void OnUpdate()
    {
        if (!hasStarted || Owner.Id == PlayersSettings.Current.NeutralId) return;
        if (canPowerGrowth) Grow();
        Decay();
        var isMax = power.Value >= MaxPower;
        powerView.RenderProgress(isMax ? 1 : (float)previousGrowthTime / currentGrowthDuration, isMax);
    }

    private void Grow()
    {
        // Clearing the timer at the maximum makes growth after a later loss take a full interval.
        if (power.Value >= MaxPower)
        {
            previousGrowthTime = 0;
            return;
        }
        // Despite its name, this holds the seconds passed in the current interval. Time beyond the
        // interval is dropped, with one step at most per frame.
        previousGrowthTime += GameTime.Delta;
        if (previousGrowthTime < currentGrowthDuration) return;
        power.Value = Math.Min(power.Value + currentGrowthValue, MaxPower);
        previousGrowthTime = 0;
    }

    private void Decay()
    {
        if (power.Value <= MaxPower) return;
        previousDecreasePowerTime += GameTime.Delta;
        if (previousDecreasePowerTime < SecondsToLosePoint) return;
        ReducePower(new ConcreteDamage(1));
        previousDecreasePowerTime = 0;
    }

    /// <summary>
    /// A stronger attacker captures the building and keeps the surplus as its power. A tie leaves the owner with 0 power.
    /// </summary>
    private void ResolveAttack(IDamage damage, Owner attacker)
    {
        // Read before ReducePower changes it. With 10 power, a blow of 14 emits a loss of 10,
        // leaves 4 and changes the owner; a blow of 10 leaves 0 and the same owner. Occupation
        // damage changes the owner at any strength. The surplus is set before ChangeOwner, so its
        // subscribers already see the new power.
        var previous = power.Value;
        ReducePower(damage);
        if (damage.Value > previous) power.Value = (int)(damage.Value - previous);
        if (damage.Value > previous || damage is IOccupationDamage) ChangeOwner(attacker);
        (previousGrowthTime, previousDecreasePowerTime) = (0, 0);
    }

    private void ReducePower(IDamage damage)
    {
        var previous = power.Value;
        // The remainder is cut to a whole number: 10 less 2.5 leaves 7, reported as -3. An instant
        // kill ignores Value.
        power.Value = damage is IInstantKillDamage ? 0 : (int)Math.Max(previous - damage.Value, 0);
        if (damage is IInstantKillDamage) previousGrowthTime = 0;
        if (power.Value < previous) takenDamage.OnNext(new DamageData(power.Value - previous, damage));
    }

    private void ChangeOwner(Owner owner)
    {
        // Kept for the sound, since Initialize overwrites Owner. Subscribers are told after that,
        // so they read the new owner.
        var previous = Owner;
        Initialize(owner);
        ownerChanged.OnNext(owner);
        PlayAudio(previous);
    }

    /// <summary>Plays a sound only if the player is the previous or the current owner.</summary>
    private void PlayAudio(Owner previous)
    {
        var player = new Owner(PlayersSettings.Current.PlayerId);
        var audio = (previous == player, Owner == player) switch
        {
            (true, true) => playerAccumulatePower,
            (true, false) => playerLostAudio,
            (false, true) => playerCapturedAudio,
            _ => default,
        };
        audio.Play();
    }
}
