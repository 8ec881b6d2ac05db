using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Units.Effects;

/// <summary>A reversible change that a map feature applies outside the unit's effect containers.</summary>
public abstract class BasePassiveEffect
{
    public abstract void Apply();
    public abstract void Disable();
}

public abstract class BaseGenericPassiveEffect<T>(T target) : BasePassiveEffect
{
    protected T Target => target;
}

public sealed class IcePassiveEffect(IMutableMovement target, float multiplier)
    : BaseGenericPassiveEffect<IMutableMovement>(target)
{
    public override void Apply() => Target.SpeedMultiplier *= multiplier;
    public override void Disable() => Target.SpeedMultiplier /= multiplier;
}
