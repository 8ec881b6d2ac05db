namespace Skirmish.Battle.Units.Views.Movement;

/// <summary>Shows that a unit is moving. The base implementation shows nothing.</summary>
public abstract class BaseMovementView : Component
{
    public virtual void Move(Vector3 from, Vector3 to) { }

    public virtual void Pause() { }

    public virtual void Resume() { }
}
