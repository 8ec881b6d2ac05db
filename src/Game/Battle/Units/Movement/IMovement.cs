using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Units.Movement;

public interface ISuspended
{
    bool IsPaused { get; }

    void Pause();
    void Resume();
}

public interface IMovement : ISuspended
{
    Hex CurrentHex { get; }
    IPassable Passable { get; }
    Transform Transform { get; }

    void Initialize(MovementData data);
}

public interface IMutableMovement : IMovement
{
    /// <summary>
    /// In world units per second. Each effect adds or subtracts its own share, so the sum can be negative; the unit then stands
    /// still.
    /// </summary>
    float Speed { get; set; }
}

public interface IConcretePointMovement : IMutableMovement
{
    /// <summary>
    /// Walks to a free hex next to the target. The walk runs only while the movement is paused, and the task completes when it
    /// ends.
    /// </summary>
    Task FindEmptyAndMove(Hex target);
}
