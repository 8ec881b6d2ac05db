/*
 * Shows a squad's state on its unit: Initialize subscribes to the squad, its buffs and its lasting
 * damage, and their events lead to Render, Activate, Deactivate and the damage effects. Dispose
 * hides the visuals but keeps the subscriptions for the next spawn; until then isInitialized makes
 * Render and Activate ignore events. The subscriptions end when another squad is passed or the
 * component is destroyed.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Units.Power;

/// <summary>Connects a squad to its visuals: member count, death, shield, and burning or freezing effects.</summary>
public sealed class PowerComponent : Component, IDisposable
{
    public KilledPowerView powerView = null!;
    public DamageEffects damageEffects = null!;
    public SceneObject protectionShieldPrefab = Host.Current.Assets.Get<SceneObject>("Effects/Shield.prefab");
    public SceneObject? protectionShieldParent;

    /// <summary>Shown while the shield is up.</summary>
    public SceneObject? shieldBadge;

    private readonly CompositeDisposable subscriptions = [];
    private SceneObject? protectionShield;
    private ISquad? squad;
    private bool isInitialized, isKilled;

    public bool CanTakeDamage { get; set; } = true;

    /// <summary>A pooled unit passes the same objects at each spawn, so that only the first one subscribes to them.</summary>
    public void Initialize(
        ISquad squad, EffectsContainer<IBuff> buffs,
        IObservable<StartReceiveDamage> starts, IObservable<CompleteReceiveDamage> ends)
    {
        (isInitialized, isKilled) = (true, false);
        if (squad != this.squad)
        {
            this.squad = squad;
            subscriptions.Clear();
            // Skips the current value, which the property emits on subscribing, because the Render
            // call below draws it at each spawn.
            squad.Amount.Skip(1).Subscribe(Render).AddTo(subscriptions);
            buffs.Watch(Activate, Deactivate).AddTo(subscriptions);
            starts.Subscribe(start => damageEffects.ApplyEffect(start.Damage)).AddTo(subscriptions);
            ends.Subscribe(end => damageEffects.DisableEffect(end.Damage)).AddTo(subscriptions);
        }
        Render(squad.Amount.Value);
        // A respawn with the same squad doesn't subscribe again, so buffs that are already active
        // are applied here.
        foreach (var buff in buffs.Activated) Activate(buff);
    }

    public void Kill() => powerView.Kill().Forget();

    public void Dispose()
    {
        // Cleans up once per spawn, although both a direct call and OnDisabled may come here.
        if (!isInitialized) return;
        isInitialized = false;
        ShowShield(false);
        powerView.Dispose();
        damageEffects.Dispose();
    }

    protected override void OnDisabled() => Dispose();

    protected override void OnDestroyed() => subscriptions.Dispose();

    private void Render(int amount)
    {
        if (!isInitialized) return;
        powerView.Render(amount);
        if (amount > 0 || isKilled) return;
        // Lets Render start the death once per spawn, even if the amount changes again at 0 or
        // below.
        isKilled = true;
        Kill();
    }

    private void Activate(IBuff buff)
    {
        if (!isInitialized || buff is not ShieldBuff) return;
        // Created at the first shield, then only hidden and shown again.
        protectionShield ??= protectionShieldPrefab.Instantiate(protectionShieldParent ?? Object);
        ShowShield(true);
    }

    private void Deactivate(IBuff buff)
    {
        if (buff is ShieldBuff) ShowShield(false);
    }

    private void ShowShield(bool isUp)
    {
        protectionShield?.SetActive(isUp);
        shieldBadge?.SetActive(isUp);
    }
}
