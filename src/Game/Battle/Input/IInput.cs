namespace Skirmish.Battle.Input;

/// <summary>Pointer events for the game world. Positions are pixels from the window's top left corner.</summary>
public interface IInput :
    IObservable<FingerDownData>, IObservable<FingerMoveData>, IObservable<FingerUpData>, IObservable<FingerTapData>;

public readonly record struct FingerDownData(Vector2 Position);

public readonly record struct FingerMoveData(Vector2 StarPosition, Vector2 EndPosition, int CountFingers);

public readonly record struct FingerUpData(Vector2 StartPosition, Vector2 EndPosition, bool IsCancelled = false);

public readonly record struct FingerTapData(Vector2 Position);
