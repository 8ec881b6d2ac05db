namespace Skirmish.Engine.Canvas;

/// <summary>The root of a UI tree. Its reference rectangle, the page, is scaled to fit the window and centred.</summary>
public sealed class CanvasRoot : DrawOrder
{
    private Vector2 fittedWindowSize;

    public new RectTransform Transform => (RectTransform)Object.Transform;

    /// <summary>The size of the page in page units.</summary>
    public Vector2 ReferenceSize { get; init; } = CanvasList.PageSize;

    /// <summary>The distance from the page's edges to the window's edges, in page units.</summary>
    public Vector2 Margin { get; private set; }

    protected internal override bool BringsObject => true;

    protected override Transform MakeTransform() => new RectTransform();

    protected override void Created() => Fit();

    // Only active canvases are refitted on a resize, so this one may have missed some.
    internal override void Register(Host host, bool isOn)
    {
        base.Register(host, isOn);
        if (isOn && fittedWindowSize != host.Canvases.WindowSize) Fit();
    }

    /// <summary>Scales and centres the page for the current window size.</summary>
    internal void Fit()
    {
        var canvases = Host.Current.Canvases;
        fittedWindowSize = canvases.WindowSize;
        Margin = (canvases.WindowSize / canvases.PixelsFor(ReferenceSize) - ReferenceSize) / 2;
        Transform.AnchorMin = Transform.AnchorMax = new Vector2(0.5f);
        Transform.Size = ReferenceSize;
        Transform.Place = new Placement(Vector3.Zero, Quaternion.Identity, new Vector3(canvases.ScaleOf(ReferenceSize)));
        Transform.Resized();
    }
}
