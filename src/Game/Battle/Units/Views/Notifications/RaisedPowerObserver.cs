using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units.Views.Notifications;

/// <summary>Shows a popup for each gain of a squad's power.</summary>
public sealed class RaisedPowerObserver : BaseNotificationBehaviour
{
    protected override string PopupName => "IncreasePopupText";

    protected override void OnStarted()
    {
        base.OnStarted();
        GetComponent<IObservable<RaisePowerData>>()?.Subscribe(raise => Spawn($"+{raise.Delta}")).UntilDestroyed(this);
    }
}
