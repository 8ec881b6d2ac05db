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
    /// <summary>The current speed in world units per second.</summary>
    float Speed { get; }

    /// <summary>The speed before <see cref="SpeedMultiplier"/>. Buffs add to it and subtract from it.</summary>
    float UnscaledSpeed { get; set; }

    float SpeedMultiplier { get; set; }
}

public interface IConcretePointMovement : IMutableMovement
{
    /// <summary>Walks to a free hex next to the target. The walk runs only while the movement is paused.</summary>
    void FindEmptyAndMove(Hex target);
}
