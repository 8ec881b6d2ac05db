using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.States;

namespace Skirmish.Battle.Units.Bosses;

/// <summary>An object that has the state <c>IsEnable</c> during a jump and the opposite one afterwards.</summary>
public readonly record struct ObjectWrapper(SceneObject Object, bool IsEnable);

/// <summary>
/// When enough hostile units gather around the unit, it jumps, and a growing shock wave hits everything around it once. Times
/// are in seconds of game time. Emits at the start of each jump.
/// </summary>
public sealed class JumpUltimate(Unit unit, Collider unitsTrigger, IUnitState ultimateState, IDamage damage)
    : IUltimate, ISourceDamage, IObservable<JumpUltimate>
{
    private readonly HashSet<Unit> triggered = [];
    private readonly Subject<JumpUltimate> started = new();
    private IUnitStateManager unitStateManager = null!;
    private double startTime, previousTime;

    public bool HasFriendlyFire { get; init; }

    /// <summary>The number of living hostile units in the area that starts a jump.</summary>
    public int TargetTriggered { get; init; } = 1;

    /// <summary>From the start of the jump to the start of the wave.</summary>
    public float Delay { get; init; }

    public float StartBombDelay { get; init; }

    /// <summary>The time in which the wave grows to its full size.</summary>
    public float Duration { get; init; }

    /// <summary>From the end of one jump to the earliest start of the next.</summary>
    public float Cooldown { get; init; }

    public Animator? Animator { get; init; }
    public Particles? BombParticle { get; init; }
    public IReadOnlyList<ObjectWrapper> Objects { get; init; } = [];

    public bool IsStarted { get; private set; }
    public Owner Owner => unit.Owner;

    public void Initialize()
    {
        unitStateManager = unit.GetComponent<IUnitStateManager>()!;
        unitsTrigger.Entered.Subscribe(AddEnemy).UntilDisabled(unit);
        unitsTrigger.Exited.Subscribe(other => triggered.Remove(other.GetComponent<Unit>()!)).UntilDisabled(unit);
        IsStarted = false;
        previousTime = GameTime.Now;
    }

    public bool CanStart()
    {
        if (unit.IsStunned || GameTime.Now < previousTime + Cooldown) return false;
        var living = 0;
        foreach (var enemy in triggered)
            if (enemy.IsAlive) living++;
        return living >= TargetTriggered && unitStateManager.CanTransitionTo(ultimateState);
    }

    public bool IsFinished() => IsStarted && startTime + Duration + Delay < GameTime.Now;

    public void Start()
    {
        (IsStarted, startTime) = (true, GameTime.Now);
        unitStateManager.TransitionTo(ultimateState);
        // A stun that ends during the jump returns the unit to its default state, in which it would walk.
        Frames.Every.TakeWhile(_ => IsStarted).Where(_ => unitStateManager.Current is MovementState)
            .Subscribe(_ => unitStateManager.TransitionTo(ultimateState)).UntilDisabled(unit);
        Animator?.SetTrigger("jump");
        SwitchObjects();
        RunWave().Forget();
        PlayBomb().Forget();
        started.OnNext(this);
    }

    public void Exit()
    {
        IsStarted = false;
        startTime = 0;
        previousTime = GameTime.Now;
        triggered.Clear();
        Animator?.SetParameter("isWalking", true);
        SwitchObjects();
        if (unitStateManager.Current is not StunMovement) unitStateManager.TransitionDefault();
    }

    public IDisposable Subscribe(IObserver<JumpUltimate> observer) => started.Subscribe(observer);

    private void AddEnemy(Collider other)
    {
        if (other.Object.Layer == CoreConstants.UNIT_LAYER && other.GetComponent<Unit>() is { } enemy && enemy.Owner != Owner)
            triggered.Add(enemy);
    }

    private void SwitchObjects()
    {
        foreach (var wrapper in Objects) wrapper.Object.SetActive(wrapper.IsEnable == IsStarted);
    }

    private async Task RunWave()
    {
        unitsTrigger.Transform.LocalScale = Vector3.Zero;
        await GameTime.Delay(Delay, unit.DisableToken);

        // Includes lasting contacts, because a squad under the unit never enters the wave.
        using var hits = unitsTrigger.Entered.Merge(unitsTrigger.Stayed).Distinct(other => other.Object).Subscribe(Attack);
        await unitsTrigger.Transform.ScaleTo(1, Duration).InGameTime().Completion;
    }

    private async Task PlayBomb()
    {
        await GameTime.Delay(StartBombDelay, unit.DisableToken);
        if (unit.IsAlive) BombParticle?.Play();
    }

    private void Attack(Collider other)
    {
        if (unit.IsAlive && other.GetComponent<IDamageable>() is { } target && (HasFriendlyFire || target.Owner != Owner))
            target.TakeDamage(damage, this);
    }
}
