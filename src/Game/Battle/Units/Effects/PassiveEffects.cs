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
    protected readonly T target = target;
}

public sealed class IcePassiveEffect(IMutableMovement target, float multiplier, PassiveEffectViewData viewData)
    : BaseGenericPassiveEffect<IMutableMovement>(target, viewData)
{
    private float deltaSpeed;

    public override void Apply()
    {
        deltaSpeed = target.Speed * multiplier - target.Speed;
        target.Speed += deltaSpeed;
    }

    public override void Disable() => target.Speed -= deltaSpeed;
}
