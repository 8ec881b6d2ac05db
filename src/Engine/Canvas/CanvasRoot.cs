namespace Skirmish.Engine.Canvas;

/// A page over the world. A window of any shape shows it whole, as large as it fits, and centred.
public sealed class CanvasRoot : DrawOrder
{
    private Vector2 fittedWindowSize;

    public new RectTransform Transform => (RectTransform)Object.Transform;

    /// The size of the page in its own units.
    public Vector2 ReferenceSize { get; init; } = CanvasList.PageSize;

    /// How far the window reaches beyond the page on the left and right, and above and below, in page units.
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

    /// Takes its place in the window of the moment.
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
