/*
 * Puts one fire rate debuff on each enemy unit that enters the collider and takes it off when the
 * unit leaves, dies or the aura is disposed. The set of local units records who carries the debuff
 * of this aura, and each removal goes through Release, which keeps the set, the buffs and the
 * views in agreement.
 */
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Views.Effects;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>An aura that slows the fire of the enemy units that enter it.</summary>
public sealed class SuppressionBuff : Component, IInitializingComponent
{
    private const int MAX_COUNT_OF_APPLIED_SUPPRESSION_BUFF = 3;

    public SuppressionView? suppressionView;
    public CapsuleCollider buffCollider = null!;
    public Unit unit = null!;
    public FighterComponent fighterComponent = null!;

    private readonly HashSet<Unit> localUnits = [];
    private AttackSpeedDeBuff buff = null!;

    public void Initialize()
    {
        // Must come before the new buff is created: Release has to deactivate the same instance
        // that was activated.
        Dispose();
        buffCollider.IsEnabled = fighterComponent.Suppression != null;
        suppressionView?.SetActive(buffCollider.IsEnabled && unit.Owner.Id == PlayersSettings.Current.PlayerId);
        if (fighterComponent.Suppression is not { } suppression) return;
        suppressionView?.UpdateRadius(suppression.AbilityRadius);
        buffCollider.Radius = suppression.AbilityRadius;
        buff = new AttackSpeedDeBuff(suppression.FireRateCoefficient);
    }

    public void Dispose()
    {
        // Release removes entries from the set during the loop. HashSet permits this on current
        // .NET, but adding an entry here would make the enumeration throw.
        foreach (var enemy in localUnits) Release(enemy);
        suppressionView?.Hide();
    }

    protected override void OnCreated()
    {
        buffCollider.Entered.Subscribe(TriggerEnter).UntilDestroyed(this);
        buffCollider.Exited.Subscribe(TriggerExit).UntilDestroyed(this);
    }

    protected override void OnUpdate()
    {
        // Releases dead units without waiting for them to leave the collider.
        foreach (var enemy in localUnits)
            if (!enemy.IsAlive) Release(enemy);
    }

    /// <summary>
    /// Counts the debuffs from all auras, so the limit of 3 holds for the enemy and not for each
    /// aura.
    /// </summary>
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
        // The limit is checked before the unit is added. In the reverse order, a refused unit
        // would be in the set without a debuff. A refused unit gets another chance only when it
        // enters again.
        if (CountDebuffs(enemy) >= MAX_COUNT_OF_APPLIED_SUPPRESSION_BUFF || !localUnits.Add(enemy)) return;
        enemy.ActivateBuff(buff);
        ShowCount(enemy);
        suppressionView?.Show();
    }

    private void TriggerExit(Collider other) => Release(other.GetComponent<Unit>());

    private void Release(Unit? enemy)
    {
        // Makes a repeated release harmless, and ignores allies and refused units that leave the
        // collider.
        if (enemy == null || !localUnits.Remove(enemy)) return;
        enemy.DeactivateBuff(buff);
        // Runs after the buff is removed, so that the view shows the lower count.
        ShowCount(enemy);
        if (localUnits.Count == 0) suppressionView?.Hide();
    }
}
