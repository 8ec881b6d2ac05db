/*
 * Gathers allied squads from the contacts of a collider and raises their power at a fixed
 * interval. Contacts only fill and empty the list; before each raise, IncreasePower checks every
 * entry again. Initialize starts the raises and Dispose stops them, while the contact
 * subscriptions last until the component is destroyed. OnCreated must run before Initialize, which
 * reads the owner.
 */
using Skirmish.Battle.Units.Power;
using Skirmish.Data.Battles;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Units.Abilities;

/// <summary>An aura on a unit or building that adds members to the allied squads in its range at a fixed rate.</summary>
public sealed class IncreasePowerBuff : Component, IInitializingComponent
{
    /// <summary>Seconds between two raises.</summary>
    public float increaseRate = 1;

    public int increasePower = 1;
    public Collider buffCollider = null!;

    /// <summary>Shown only for the player's auras.</summary>
    public SceneObject? view;

    private readonly List<IRaisedPower> triggeredUnits = [];
    private IOwner owner = null!;
    private IPower? power;
    private double increaseTime;
    private bool isDisposed = true;

    public void Initialize()
    {
        isDisposed = false;
        increaseTime = 0;
        view?.SetActive(owner.Owner.Id == PlayersSettings.Current.PlayerId);
    }

    public void Dispose() => isDisposed = true;

    protected override void OnCreated()
    {
        (owner, power) = (GetComponent<IOwner>()!, GetComponent<IPower>());
        // Stayed also finds squads that were inside before the list was cleared, or that became
        // allies within the range.
        buffCollider.Entered.Merge(buffCollider.Stayed).Subscribe(TriggerEnter).UntilDestroyed(this);
        buffCollider.Exited.Subscribe(TriggerExit).UntilDestroyed(this);
    }

    protected override void OnEnabled() => triggeredUnits.Clear();

    protected override void OnUpdate()
    {
        // An owner without a power component is not held back by the power check. The timer stands
        // still while one of these conditions holds.
        if (isDisposed || power is { Power.Value: < 1 } || GameTime.Delta == 0) return;
        increaseTime += GameTime.Delta;
        if (increaseTime < increaseRate) return;
        // The excess is dropped. With a rate of 1 and frames of 0.3 seconds, each raise comes
        // after 1.2 seconds.
        increaseTime = 0;
        IncreasePower();
    }

    private void IncreasePower()
    {
        // Runs backwards, so that RemoveAt does not shift entries that are still to be checked.
        for (var i = triggeredUnits.Count - 1; i >= 0; i--)
            if (!IsAllyInRange(triggeredUnits[i])) triggeredUnits.RemoveAt(i);
        foreach (var ally in triggeredUnits) ally.Raise(increasePower);
    }

    private void TriggerEnter(Collider other)
    {
        // Stayed repeats for the same squad, and a second entry would raise it twice per interval.
        if (other.GetComponent<IRaisedPower>() is { } ally && ally.Owner == owner.Owner && !triggeredUnits.Contains(ally))
            triggeredUnits.Add(ally);
    }

    private void TriggerExit(Collider other) => triggeredUnits.Remove(other.GetComponent<IRaisedPower>()!);

    private bool IsAllyInRange(IRaisedPower ally)
    {
        // The larger horizontal side of the bounds is the diameter, so a size of 6 by 4 gives a
        // range of 3. Height is ignored. The squad's position must lie within the range; touching
        // the collider is not enough.
        var size = buffCollider.Bounds.Size;
        return ally.Transform.Object.IsActive && ally.Owner == owner.Owner
            && (ally.Transform.Position - Transform.Position).SetY(0).Length() <= Math.Max(size.X, size.Z) / 2;
    }
}
