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

/// <summary>Multiplies the speed. It keeps the difference, so that several speed changes can end in any order.</summary>
public sealed class IcePassiveEffect(IMutableMovement target, float multiplier)
    : BaseGenericPassiveEffect<IMutableMovement>(target)
{
    private float deltaSpeed;

    public override void Apply()
    {
        deltaSpeed = Target.Speed * multiplier - Target.Speed;
        Target.Speed += deltaSpeed;
    }

    public override void Disable() => Target.Speed -= deltaSpeed;
}
