using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units.Effects;

/// <summary>Empty, because no view shows a passive effect.</summary>
public readonly record struct PassiveEffectViewData;

/// <summary>A reversible change that a map feature applies outside the unit's effect containers.</summary>
public abstract class BasePassiveEffect(PassiveEffectViewData viewData)
{
    public PassiveEffectViewData ViewData => viewData;

    public abstract void Apply();
    public abstract void Disable();
}

public abstract class BaseGenericPassiveEffect<T>(T target, PassiveEffectViewData viewData) : BasePassiveEffect(viewData)
{
    protected T Target => target;
}

public sealed class IcePassiveEffect(IMutableMovement target, float multiplier, PassiveEffectViewData viewData)
    : BaseGenericPassiveEffect<IMutableMovement>(target, viewData)
{
    // A factor, because a boost can fade while the unit is on the ice. A fixed difference would then stop the unit.
    public override void Apply() => Target.SpeedMultiplier *= multiplier;
    public override void Disable() => Target.SpeedMultiplier /= multiplier;
}
