namespace Skirmish.Battle.Units.Views;

/// <summary>Adds growth progress and a maximum-power indicator to the power label.</summary>
public sealed class GrowthPowerView : PowerView
{
    public Image? fillSprite;

    /// <summary>The word and the rim that mark the maximum power.</summary>
    public Control maxText = null!;

    public void RenderProgress(float progress, bool isMax)
    {
        fillSprite?.FillAmount = progress;
        maxText.Object.SetActive(isMax);
    }
}
