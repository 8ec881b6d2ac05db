using System.Reactive.Subjects;

namespace Skirmish.Battle.Units.Effects;

/// <summary>Keeps a unit from attacking. Emits true on each activation and false on each deactivation.</summary>
public sealed class StunBuff : IBuff, IObservable<bool>
{
    private readonly Subject<bool> stunState = new();

    public bool IsActive => true;

    public void Activate() => stunState.OnNext(true);
    public void Deactivate() => stunState.OnNext(false);

    public IDisposable Subscribe(IObserver<bool> observer) => stunState.Subscribe(observer);
}
