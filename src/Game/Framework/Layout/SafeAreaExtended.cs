/*
 * Keeps the panel's anchors equal to the safe area, expressed as fractions of the window size.
 * OnCreated resolves the RectTransform and applies the area once; OnUpdate then polls, and Refresh
 * does work only when the area or the window size differs from the last values it stored.
 */
namespace Skirmish.Framework.Layout;

/// <summary>Anchors a panel to the screen's safe area.</summary>
public sealed class SafeAreaExtended : Component
{
    public bool conformMinX = true, conformMaxX = true, conformMinY = true, conformMaxY = true;
    public bool keepLog;

    private RectTransform? rectTransform;
    private Rect curSafeArea;
    private Vector2 lastScreenSize;

    protected override void OnCreated()
    {
        rectTransform = Transform as RectTransform;
        if (rectTransform != null)
        {
            Refresh();
            return;
        }
        Host.Current.Log.Error($"Cannot apply safe area - no RectTransform found on {Object.Name}");
        Destroy();
    }

    protected override void OnUpdate() => Refresh();

    private void Refresh()
    {
        var (area, size) = (Host.Current.Canvases.SafeArea, Host.Current.Canvases.WindowSize);
        // The conform flags are not compared, so changing one takes effect at the next area or
        // window change.
        if (rectTransform == null || (area, size) == (curSafeArea, lastScreenSize)) return;
        curSafeArea = area;
        lastScreenSize = size;
        // In a 1000 x 2000 window, an area with min (0, 100) and size (1000, 1800) gives (0, 0.05)
        // and (1, 0.95).
        var (min, max) = (area.Min / size, (area.Min + area.Size) / size);
        var (anchorMin, anchorMax) = (rectTransform.AnchorMin, rectTransform.AnchorMax);
        // An edge whose flag is off keeps the anchor it has now.
        rectTransform.AnchorMin = new Vector2(conformMinX ? min.X : anchorMin.X, conformMinY ? min.Y : anchorMin.Y);
        rectTransform.AnchorMax = new Vector2(conformMaxX ? max.X : anchorMax.X, conformMaxY ? max.Y : anchorMax.Y);
        if (!keepLog) return;
        Host.Current.Log.Info($"New safe area applied to {Object.Name}: x = {area.X}, y = {area.Y}, w = {area.Width}, "
            + $"h = {area.Height} on full extents w = {size.X}, h = {size.Y}");
    }
}
