namespace Skirmish.Battle.Units.Views;

/// Shows beside the number how near the next point is, or that there is none to come.
public sealed class GrowthPowerView : PowerView
{
    private const float LiftAtMax = 10;

    public Image? fillSprite;
    public Label maxText = null!;

    public void RenderProgress(float progress, bool isMax)
    {
        fillSprite?.FillAmount = progress;
        powerText.Transform.LocalScale = new Vector3(isMax ? 0.9f : 1);
        powerText.Transform.AnchoredPosition = new Vector2(0, isMax ? LiftAtMax : 0);
        maxText.Object.SetActive(isMax);
    }
}
