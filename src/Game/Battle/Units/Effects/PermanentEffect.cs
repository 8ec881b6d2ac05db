namespace Skirmish.Battle.Units.Effects;

/// <summary>An effect that stays active until it is removed.</summary>
public abstract class PermanentEffect : IEffect
{
    public bool IsActive => true;

    public virtual void Activate() { }
    public virtual void Deactivate() { }
}
