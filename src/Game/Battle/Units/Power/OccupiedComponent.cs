using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Data;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Power;

/// A building's power and who has it. It grows to its maximum, melts down to it from above, makes squads, and falls to
/// whoever brings more than there is.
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

    // Sixty frames make a second here; as floats they would miss it.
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

    public void Initialize(int startPower)
    {
        power = new ReactiveProperty<int>(startPower);
        power.Subscribe(powerView.Render);
    }

    public void Initialize(int maxPower, int growthValue, float growthDuration)
    {
        (MaxPower, currentGrowthValue, currentGrowthDuration) = (maxPower, growthValue, growthDuration);
        previousGrowthTime = 0;
        hasStarted = true;
        powerView.RenderProgress(0, false);
    }

    public void Dispose()
    {
        hasStarted = false;
        powerView.RenderProgress(0, false);
    }

    public void Spent(int spentPower) => power.Value -= spentPower;

    public void Capture(IInvader invader)
    {
        var (damage, owner) = (invader.GetDamage(this), invader.Owner.Owner);
        if (owner != Owner)
        {
            Fight(damage, owner);
            return;
        }
        power.Value += (int)damage.Value;
        PlayAudio(owner);
    }

    public void TakeDamage(IDamage damage, ISourceDamage? source)
    {
        if (damage is IOccupationDamage occupation) Fight(damage, occupation.Owner);
        else Lose(damage);
    }

    public IDisposable Subscribe(IObserver<Owner> observer) => ownerChanged.Subscribe(observer);
    public IDisposable Subscribe(IObserver<DamageData> observer) => takenDamage.Subscribe(observer);

    protected override void Frame()
    {
        if (!hasStarted || Owner.Id == PlayersSettings.Current.NeutralId) return;
        if (canPowerGrowth) Grow();
        Decay();
        var isMax = power.Value >= MaxPower;
        powerView.RenderProgress(isMax ? 1 : (float)previousGrowthTime / currentGrowthDuration, isMax);
    }

    private void Grow()
    {
        if (power.Value >= MaxPower)
        {
            previousGrowthTime = 0;
            return;
        }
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
        Lose(new ConcreteDamage(1));
        previousDecreasePowerTime = 0;
    }

    /// Whoever brings more than there is has the rest and the building; a draw leaves it empty to its owner.
    private void Fight(IDamage damage, Owner attacker)
    {
        var previous = power.Value;
        Lose(damage);
        if (damage.Value > previous) power.Value = (int)(damage.Value - previous);
        if (damage.Value > previous || damage is IOccupationDamage) ChangeOwner(attacker);
        (previousGrowthTime, previousDecreasePowerTime) = (0, 0);
    }

    private void Lose(IDamage damage)
    {
        var previous = power.Value;
        power.Value = damage is IInstantKillDamage ? 0 : (int)Math.Max(previous - damage.Value, 0);
        if (damage is IInstantKillDamage) previousGrowthTime = 0;
        if (power.Value < previous) takenDamage.OnNext(new DamageData(power.Value - previous, damage));
    }

    private void ChangeOwner(Owner owner)
    {
        var previous = Owner;
        Initialize(owner);
        ownerChanged.OnNext(owner);
        PlayAudio(previous);
    }

    /// Only what concerns the player can be heard.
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
