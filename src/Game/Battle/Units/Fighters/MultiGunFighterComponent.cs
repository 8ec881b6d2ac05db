/*
 * Contacts fill a list of targets, and the update of each frame shoots at them. OnContact adds a
 * target that a gun covers, and the first one starts the fight with its sound and state. OnUpdate
 * passes the targets to TryAttack, which picks a gun through FindGun and starts Fire if that gun
 * has reloaded; invulnerable or uncovered targets are dropped. EndFight runs in the first update
 * that finds the list empty or the fight stopped by StopFight. Initialize must run for each spawn,
 * and Dispose cancels the damage of shots that still wait for the view.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.States;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>
/// The fighter of a unit with several guns. Each gun covers a sector, has its own cooldown and deals a fixed damage. The unit
/// stays in its fight state while any target is engaged.
/// </summary>
public sealed class MultiGunFighterComponent : BaseFighterComponent
{
    private const float RadiusAnimationSeconds = 0.5f;

    /// <summary><c>movementState</c> is entered when the unit is stunned.</summary>
    public IUnitState movementState = null!, fightState = null!;

    public IUnitStateManager unitStateManager = null!;
    public MultiGunsFighterView view = null!;

    /// <summary>Clip 0 plays when firing starts, and clip 1, if there is one, when it stops.</summary>
    public AudioKey shootAudioKey;

    /// <summary>Whether several targets can be engaged at once.</summary>
    public bool canAttackTogether;

    /// <summary>In priority order: only the first gun that covers a target fires at it.</summary>
    public AdditionGun[] guns = [];

    /// <summary>When each gun has last fired.</summary>
    private readonly Dictionary<AdditionGun, double> gunCooldown = [];
    private readonly List<IDamageable> attacked = [];
    private GlobalAudioBuilder shootAudio = null!;
    /// <summary>
    /// Replaced by each Initialize. Its token tells Fire, after the wait for the view, that the
    /// spawn that fired has ended, so no damage arrives from an earlier life.
    /// </summary>
    private CancellationDisposable spawn = new();
    /// <summary>
    /// Scales the cooldown of guns that have their own AttackSpeed. A debuff with coefficient 0.75
    /// adds 0.25 to the initial 1, so a gun with 2 seconds then waits 2.5.
    /// </summary>
    private float cooldownFactor;
    /// <summary>
    /// StopFight clears isFight from outside, but isEngaged stays set, so the next update still
    /// gets to EndFight.
    /// </summary>
    private bool canAttack, isEngaged;

    public override void Initialize(FighterData data, ISquad squad, EffectsContainer<IBuff> buffs)
    {
        base.Initialize(data, squad, buffs);
        canAttack = true;
        isEngaged = false;
        cooldownFactor = 1;
        spawn.Dispose();
        spawn = new CancellationDisposable();
        attacked.Clear();
        for (var i = 0; i < guns.Length; i++)
        {
            // Makes the elapsed time infinite, so each gun can fire at once.
            gunCooldown[guns[i]] = double.NegativeInfinity;
            if (guns[i].IsEnable) EnableGun(i);
            else DisableGun(i);
        }
    }

    public void EnableGun(int index)
    {
        if (SetGunEnabled(guns[index], true) is { } marker) ShowRadius(marker.Transform, guns[index].Trigger.Bounds);
    }

    public void DisableGun(int index) => SetGunEnabled(guns[index], false);

    public void StartAttack() => SetCanAttack(true);
    public void StopAttack() => SetCanAttack(false);

    public override void Attack(IDamageable target, IDamage damage) => target.TakeDamage(damage, this);

    public override void Dispose()
    {
        base.Dispose();
        spawn.Dispose();
        isEngaged = false;
        shootAudio.Stop();
    }

    protected override void OnCreated()
    {
        shootAudio = new GlobalAudioBuilder(shootAudioKey);
        // Guns may share a trigger, and watching it twice would report each contact twice.
        foreach (var trigger in guns.Select(gun => gun.Trigger).Distinct()) WatchContacts(trigger, OnContact);
    }

    protected override void OnUpdate()
    {
        // A stun only skips the update and keeps the targets, so firing resumes afterwards if the
        // fight is still on.
        if (!isEngaged || !canAttack || GameTime.Delta == 0) return;
        if (!isFight || attacked.Count == 0) EndFight();
        // Runs backwards because RemoveAt shifts the items behind the removed one. The flag is
        // checked again in case a call inside the loop disposes the fighter.
        for (var i = attacked.Count - 1; i >= 0 && isEngaged; i--)
            if (!attacked[i].IsVulnerable() || !TryAttack(attacked[i])) attacked.RemoveAt(i);
    }

    protected override void ActivateBuff(IBuff buff)
    {
        if (buff is AttackSpeedDeBuff debuff) cooldownFactor += CooldownPenalty(1, debuff.AttackSpeedCoefficient);
        if (buff is not StunBuff) return;
        StopAttack();
        if (unitStateManager.CanTransitionTo(movementState)) unitStateManager.TransitionTo(movementState);
    }

    protected override void DeactivateBuff(IBuff buff)
    {
        if (buff is AttackSpeedDeBuff debuff) cooldownFactor -= CooldownPenalty(1, debuff.AttackSpeedCoefficient);
        // While another stun remains, the end of this one must not release the guns.
        if (buff is not StunBuff || IsStunned) return;
        StartAttack();
        if (!isFight) unitStateManager.TransitionDefault();
    }

    private static SceneObject? SetGunEnabled(AdditionGun gun, bool isEnabled)
    {
        gun.IsEnable = gun.Trigger.IsEnabled = isEnabled;
        gun.Radius?.SetActive(isEnabled);
        return gun.Radius;
    }

    private static void ShowRadius(Transform marker, Bounds bounds)
    {
        Tween.KillAll(marker);
        marker.LocalScale = Vector3.Zero;
        marker.ScaleTo(Math.Max(bounds.Size.X, bounds.Size.Z) / 2, RadiusAnimationSeconds).InGameTime();
    }

    private void SetCanAttack(bool value)
    {
        canAttack = value;
        if (isFight) PlayAudio(isFiring: value);
    }

    private void PlayAudio(bool isFiring)
    {
        var clip = isFiring ? 0 : 1;
        // The previous clip is stopped in either case. With a single clip, index 1 is out of range
        // and the guns just fall silent.
        if (clip < shootAudio.Stop().GetClipCount()) shootAudio.PlayWithIndex(clip);
    }

    private AdditionGun? FindGun(IDamageable target)
    {
        var position = target.Transform.Position;
        // With the forward axis along +z, a target straight towards +x is at 90 degrees, so a gun
        // with the sector 45 to 135 covers it if the target is also inside the trigger's bounds.
        var angle = Bearing.Between(Transform.Forward, position - Transform.Position);
        foreach (var gun in guns)
            if (gun.Covers(angle, position)) return gun;
        return null;
    }

    private void OnContact(Collider other)
    {
        if (!canAttack || !canAttackTogether && attacked.Count > 0 || other.GetComponent<IDamageable>() is not { } target) return;
        if (attacked.Contains(target) || !CanEngage(target) || FindGun(target) == null) return;
        // Checked before the target is added, so a refused transition leaves the list unchanged
        // and a later stay contact can try again.
        if (!isFight && !unitStateManager.CanTransitionTo(fightState)) return;
        attacked.Add(target);
        if (isFight) return;
        PlayAudio(isFiring: true);
        // The flags are set after the transition, so a StopFight call during the change of state
        // cannot cancel the new fight.
        unitStateManager.TransitionTo(fightState);
        (isFight, isEngaged) = (true, true);
    }

    private void EndFight()
    {
        (isFight, isEngaged) = (false, false);
        PlayAudio(isFiring: false);
        attacked.Clear();

        // An ultimate may have taken over, and the unit must stand still until that ends.
        if (unitStateManager.Current == fightState) unitStateManager.TransitionDefault();
    }

    /// <summary>Returns whether a gun covers the target, even if it is reloading.</summary>
    private bool TryAttack(IDamageable target)
    {
        if (FindGun(target) is not { } gun) return false;
        var cooldown = gun.AttackSpeed == 0 ? baseAttackCooldown : gun.AttackSpeed * cooldownFactor;
        if (GameTime.Now - gunCooldown[gun] > cooldown) Fire(target, gun, spawn.Token).Forget();
        return true;
    }

    private async Task Fire(IDamageable target, AdditionGun gun, CancellationToken token)
    {
        // Set before the first await, so the gun already counts as reloading when the same update
        // reaches its next target. The cooldown therefore includes the time that the view takes.
        gunCooldown[gun] = GameTime.Now;
        await view.Fire(gun, target.Transform);
        if (!token.IsCancellationRequested) Attack(target, new ConcreteDamage(gun.Damage));
    }
}
