namespace Skirmish.Framework.Layout;

/// <summary>Anchors a panel to the screen's safe area, which on a desktop is the whole window.</summary>
public sealed class SafeAreaExtended : Component
{
    public bool conformMinX = true, conformMaxX = true, conformMinY = true, conformMaxY = true;
    public bool keepLog;

    private Vector2 lastScreenSize;

    protected override void OnCreated()
    {
        if (Transform is not RectTransform)
        {
            Host.Current.Log.Error($"Cannot apply safe area - no RectTransform found on {Object.Name}");
            Destroy();
            return;
        }
        Refresh();
    }

    protected override void OnUpdate() => Refresh();

    private void Refresh()
    {
        var size = Host.Current.Canvases.WindowSize;
        if (size == lastScreenSize || Transform is not RectTransform rect) return;
        lastScreenSize = size;
        rect.AnchorMin = new Vector2(conformMinX ? 0 : rect.AnchorMin.X, conformMinY ? 0 : rect.AnchorMin.Y);
        rect.AnchorMax = new Vector2(conformMaxX ? 1 : rect.AnchorMax.X, conformMaxY ? 1 : rect.AnchorMax.Y);
        if (!keepLog) return;
        var extents = $"w = {size.X}, h = {size.Y}";
        Host.Current.Log.Info($"New safe area applied to {Object.Name}: x = 0, y = 0, {extents} on full extents {extents}");
    }
}
