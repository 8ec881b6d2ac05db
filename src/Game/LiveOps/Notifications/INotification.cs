namespace Skirmish.LiveOps.Notifications;

/// <summary>A named on/off marker, such as the dot on a menu button.</summary>
public interface INotification
{
    string Id { get; }

    /// <summary>True while the marker should be shown.</summary>
    bool Value { get; }

    IObservable<bool> ChangeObservable { get; }
}
