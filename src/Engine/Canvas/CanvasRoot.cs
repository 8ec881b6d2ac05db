namespace Skirmish.Engine.Canvas;

/// <summary>The root of a UI tree. Its reference rectangle, the page, is scaled to fit the window and centred.</summary>
public sealed class CanvasRoot : DrawOrder
{
    private readonly Vector2? ownSize;
    private Vector2 fittedWindowSize;

    public new RectTransform Transform => (RectTransform)Object.Transform;

    /// <summary>The size of the page in page units. By default it depends on the shape of the window.</summary>
    public Vector2 ReferenceSize
    {
        get => ownSize ?? (Host.Current.Canvases.IsWide ? CanvasList.WidePageSize : CanvasList.PageSize);
        init => ownSize = value;
    }

    /// <summary>The distance from the page's edges to the window's edges, in page units.</summary>
    public Vector2 Margin { get; private set; }

    protected internal override bool HasOwnObject => true;

    protected override Transform CreateTransform() => new RectTransform();

    protected override void OnCreated() => FitToWindow();

    // Only active canvases are refitted on a resize, so this one may have missed some.
    internal override void SetRegistered(Host host, bool isOn)
    {
        base.SetRegistered(host, isOn);
        if (isOn && fittedWindowSize != host.Canvases.WindowSize) FitToWindow();
    }

    /// <summary>Scales and centres the page for the current window size.</summary>
    internal void FitToWindow()
    {
        var canvases = Host.Current.Canvases;
        fittedWindowSize = canvases.WindowSize;
        Margin = (canvases.WindowSize / canvases.PixelsPerUnitFor(ReferenceSize) - ReferenceSize) / 2;
        Transform.AnchorMin = Transform.AnchorMax = new Vector2(0.5f);
        Transform.Size = ReferenceSize;
        Transform.WorldPose = new WorldPose(Vector3.Zero, Quaternion.Identity,
            new Vector3(canvases.WorldScaleFor(ReferenceSize)));
        Transform.InvalidateSize();
    }
}
