using System.Globalization;
using Skirmish.Battle.Units.Views.Notifications;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>Shows a tower's charge and the progress of its current step, and a popup for each rise.</summary>
public sealed class PowerAccumulationShootingView : BaseNotificationBehaviour
{
    public PowerAccumulationComponent powerAccumulationComponent = null!;
    public BaseShootingComponent baseShooting = null!;

    /// <summary>Its text in the template is the format, with the charge as {0} and the needed charge as {1}.</summary>
    public Label accumulationText = null!;
    public Image fillSprite = null!, progressSprite = null!;

    private string accumulationTextTemplate = "";
    private (int Charge, int Needed) shown = (-1, -1);

    protected override string PopupName => "IncreasePopupText";

    protected override void OnCreated()
    {
        accumulationTextTemplate = accumulationText.Text;
        if (baseShooting.ShootingCondition is PowerAccumulationShootingCondition condition && accumulationTextTemplate != "")
            powerAccumulationComponent.Subscribe(data => Render(data, condition.PowerNeededToShoot)).UntilDestroyed(this);
    }

    private void Render(PowerAccumulationShootingConditionData data, int needed)
    {
        if (data is { HasPowerRaised: true, PowerValue: not 0 } && IsActive) Spawn($"+{data.PowerValue}");
        fillSprite.FillAmount = data.PercentOfAccumulation;
        var charge = Math.Min(data.CurrentPower, needed);
        if (shown == (charge, needed)) return;
        shown = (charge, needed);
        accumulationText.Text = string.Format(CultureInfo.InvariantCulture, accumulationTextTemplate, charge, needed);
        progressSprite.FillAmount = charge / (float)Math.Max(needed, 1);
    }
}
