using System.Reactive.Disposables;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Views.Effects;
using Skirmish.Data;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>An aura that slows the fire of the enemy units that enter it.</summary>
public sealed class SuppressionBuff : Component, IInitializingComponent
{
    private const int MAX_COUNT_OF_APPLIED_SUPPRESSION_BUFF = 3;

    public SuppressionView? suppressionView;
    public CapsuleCollider buffCollider = null!;
    public Unit unit = null!;
    public FighterComponent fighterComponent = null!;

    /// <summary>The suppressed units, each with the subscription to its death.</summary>
    private readonly Dictionary<Unit, IDisposable> localUnits = [];

    private readonly CompositeDisposable subscriptions = [];
    private AttackSpeedDeBuff buff = null!;

    public void Initialize()
    {
        Dispose();
        buffCollider.IsEnabled = fighterComponent.Suppression != null;
        suppressionView?.SetActive(buffCollider.IsEnabled && unit.Owner.Id == PlayersSettings.Current.PlayerId);
        if (fighterComponent.Suppression is not { } suppression) return;
        suppressionView?.UpdateRadius(suppression.AbilityRadius);
        buffCollider.Radius = suppression.AbilityRadius;
        buff = new AttackSpeedDeBuff(suppression.FireRateCoefficient);
        buffCollider.Entered.Subscribe(TriggerEnter).AddTo(subscriptions);
        buffCollider.Exited.Subscribe(other => Release(other.GetComponent<Unit>())).AddTo(subscriptions);
    }

    public void Dispose()
    {
        subscriptions.Clear();
        foreach (var enemy in localUnits.Keys) Release(enemy);
        suppressionView?.Hide();
    }

    private static int CountDebuffs(Unit enemy)
    {
        var count = 0;
        for (var i = 0; i < enemy.Buffs.Count; i++)
            if (enemy.Buffs[i] is AttackSpeedDeBuff) count++;
        return count;
    }

    private static void ShowCount(Unit enemy) =>
        enemy.GetComponent<SuppressedView>()?.UpdateView(CountDebuffs(enemy));

    private void TriggerEnter(Collider other)
    {
        if (!unit.IsAlive || other.GetComponent<Unit>() is not { IsAlive: true } enemy || enemy.Owner == unit.Owner) return;
        if (!localUnits.ContainsKey(enemy) && CountDebuffs(enemy) < MAX_COUNT_OF_APPLIED_SUPPRESSION_BUFF) Suppress(enemy);
    }

    // A method of its own, so that the closure is not allocated for every contact.
    private void Suppress(Unit enemy)
    {
        localUnits.Add(enemy, enemy.Subscribe<KillData>(_ => Release(enemy)));
        enemy.ActivateBuff(buff);
        ShowCount(enemy);
        suppressionView?.Show();
    }

    private void Release(Unit? enemy)
    {
        if (enemy == null || !localUnits.Remove(enemy, out var killSubscription)) return;
        killSubscription.Dispose();
        enemy.DeactivateBuff(buff);
        ShowCount(enemy);
        if (localUnits.Count == 0) suppressionView?.Hide();
    }
}
