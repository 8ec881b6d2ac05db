using Skirmish.Engine.Input;

namespace Skirmish.Battle.Input;

/// Hears the fingers that touch the world and no control.
public sealed class TouchInput : IInput
{
    private static Pointers Pointers => Host.Current.Pointers;

    /// Only a first finger begins something.
    public IDisposable Subscribe(IObserver<FingerDownData> observer) =>
        Pointers.Down.Where(finger => !finger.IsOverInterface && Pointers.Fingers.Count == 1)
            .Select(finger => new FingerDownData(finger.Position)).Subscribe(observer);

    /// Whichever finger moves, the first one leads.
    public IDisposable Subscribe(IObserver<FingerMoveData> observer) =>
        Pointers.Moved.Select(_ => Pointers.Fingers[0]).Where(finger => !finger.IsOverInterface)
            .Select(finger => new FingerMoveData(finger.Start, finger.Position, Pointers.Fingers.Count)).Subscribe(observer);

    public IDisposable Subscribe(IObserver<FingerUpData> observer) =>
        Pointers.Up.Where(finger => !finger.IsOverInterface)
            .Select(finger => new FingerUpData(finger.Start, finger.Position, finger.IsCancelled)).Subscribe(observer);

    public IDisposable Subscribe(IObserver<FingerTapData> observer) =>
        Pointers.Tapped.Select(finger => new FingerTapData(finger.Position)).Subscribe(observer);
}
