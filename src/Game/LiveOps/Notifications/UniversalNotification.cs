namespace Skirmish.LiveOps.Notifications;

/// <summary>A marker whose value and change stream are both supplied by its feature.</summary>
public sealed class UniversalNotification(string id, IObservable<bool> observable, Func<bool> getter) : INotification
{
    public string Id => id;
    public bool Value => getter();
    public IObservable<bool> ChangeObservable => observable;
}
