using Skirmish.Engine.Input;

namespace Skirmish.Battle.Input;

/// <summary>
/// Adapts the engine's pointer streams. Down, move and up events of presses that began on a control are dropped.
/// </summary>
public sealed class TouchInput : IInput
{
    private static Pointers Pointers => Host.Current.Pointers;

    /// <summary>Dropped while another finger is down.</summary>
    public IDisposable Subscribe(IObserver<FingerDownData> observer) =>
        Pointers.Down.Where(finger => !finger.IsOverUi && Pointers.Fingers.Count == 1)
            .Select(finger => new FingerDownData(finger.Position)).Subscribe(observer);

    /// <summary>
    /// Reports the first finger at every move of a finger, and also in every frame, because the battle goes on under a resting
    /// finger.
    /// </summary>
    public IDisposable Subscribe(IObserver<FingerMoveData> observer) =>
        Pointers.Moved.Select(_ => Frames.Count).Merge(Frames.Every).Where(_ => Pointers.Fingers.Count > 0)
            .Select(_ => Pointers.Fingers[0]).Where(finger => !finger.IsOverUi)
            .Select(finger => new FingerMoveData(finger.StartPosition, finger.Position, Pointers.Fingers.Count))
            .Subscribe(observer);

    public IDisposable Subscribe(IObserver<FingerUpData> observer) =>
        Pointers.Up.Where(finger => !finger.IsOverUi)
            .Select(finger => new FingerUpData(finger.StartPosition, finger.Position, finger.IsCancelled)).Subscribe(observer);

    public IDisposable Subscribe(IObserver<FingerTapData> observer) =>
        Pointers.Tapped.Select(finger => new FingerTapData(finger.Position)).Subscribe(observer);
}
