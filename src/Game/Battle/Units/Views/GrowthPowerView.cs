namespace Skirmish.Battle.Units.Views;

/// <summary>Adds growth progress and a maximum-power indicator to the power label.</summary>
public sealed class GrowthPowerView : PowerView
{
    public Image? fillSprite;
    public Image fullRim = null!;

    public void RenderProgress(float progress, bool isMax)
    {
        fillSprite?.FillAmount = progress;
        fullRim.Object.SetActive(isMax);
    }
}
