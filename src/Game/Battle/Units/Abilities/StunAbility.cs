/*
 * Waits for the fighter component to report a target, puts a stun buff on it if it is a unit, and
 * removes the buff after the stun duration. Activate must run first, since it makes the
 * subscription.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>Stuns the first unit that the squad fights. The ability is spent when that stun ends.</summary>
public sealed class StunAbility(Stun stun, FighterComponent fighterComponent) : IAbility, IDisposable
{
    private readonly StunBuff stunBuff = new();
    private readonly CancellationDisposable cancellation = new();
    private IDisposable? subscription;

    public bool IsActive { get; private set; } = true;

    public void Activate()
    {
        // Without this, a second Activate would handle each fight twice.
        subscription?.Dispose();
        subscription = fighterComponent.Subscribe<IDamageable>(target => Apply(target).Forget());
    }

    public void Deactivate() { }

    public void Dispose()
    {
        subscription?.Dispose();
        cancellation.Dispose();
    }

    private async Task Apply(IDamageable target)
    {
        // A target that is not a unit does not spend the ability.
        if (!IsActive || target is not Unit unit) return;
        unit.ActivateBuff(stunBuff);
        // The finally block also runs when Dispose cancels the delay, so the unit does not stay
        // stunned.
        try { await GameTime.Delay(stun.StunDuration, cancellation.Token); }
        finally
        {
            unit.DeactivateBuff(stunBuff);
            IsActive = false;
        }
    }
}
