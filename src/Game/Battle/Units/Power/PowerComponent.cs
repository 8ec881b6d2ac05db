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

    private SceneObject? protectionShield;
    private CompositeDisposable compositeDisposable = [];

    public bool CanTakeDamage { get; set; } = true;

    public void Initialize(
        ISquad squad, EffectsContainer<IBuff> buffs,
        IObservable<StartReceiveDamage> starts, IObservable<CompleteReceiveDamage> ends)
    {
        compositeDisposable.Dispose();
        compositeDisposable = new CompositeDisposable(powerView, damageEffects).UntilDisabled(this);

        squad.Amount.Subscribe(powerView.Render).AddTo(compositeDisposable);
        squad.Amount.Where(amount => amount < 1).Take(1).Subscribe(_ => Kill()).AddTo(compositeDisposable);
        foreach (var buff in buffs.Activated) Activate(buff);
        buffs.Subscribe<ActivateEvent<IBuff>>(change => Activate(change.Activated)).AddTo(compositeDisposable);
        buffs.Subscribe<DeactivateEvent<IBuff>>(change => Deactivate(change.Deactivated)).AddTo(compositeDisposable);
        starts.Subscribe(start => damageEffects.ApplyEffect(start.Damage)).AddTo(compositeDisposable);
        ends.Subscribe(end => damageEffects.DisableEffect(end.Damage)).AddTo(compositeDisposable);
    }

    public void Kill() => powerView.Kill().Forget();

    public void Dispose()
    {
        RemoveShield();
        compositeDisposable.Dispose();
    }

    private void Activate(IBuff buff)
    {
        if (buff is not ShieldBuff) return;
        protectionShield ??= protectionShieldPrefab.Instantiate(protectionShieldParent ?? Object);
        protectionShield.SetActive(true);
    }

    private void Deactivate(IBuff buff)
    {
        if (buff is ShieldBuff) RemoveShield();
    }

    private void RemoveShield() => protectionShield?.SetActive(false);
}
