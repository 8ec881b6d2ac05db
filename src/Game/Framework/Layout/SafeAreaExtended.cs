namespace Skirmish.Framework.Layout;

/// Keeps a panel inside what the player can see of the page. No notch or rounded corner hides any of it on a desktop.
public sealed class SafeAreaExtended : Component
{
    public bool conformMinX = true, conformMaxX = true, conformMinY = true, conformMaxY = true;

    protected override void Created()
    {
        if (Transform is not RectTransform rect)
        {
            Host.Current.Log.Error($"Cannot apply safe area - no RectTransform found on {Object.Name}");
            Destroy();
            return;
        }
        rect.AnchorMin = new Vector2(conformMinX ? 0 : rect.AnchorMin.X, conformMinY ? 0 : rect.AnchorMin.Y);
        rect.AnchorMax = new Vector2(conformMaxX ? 1 : rect.AnchorMax.X, conformMaxY ? 1 : rect.AnchorMax.Y);
    }
}
