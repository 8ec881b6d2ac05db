namespace Skirmish.Battle.Units.Views;

/// Shows beside the number how near the next point is, or that there is none to come.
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
