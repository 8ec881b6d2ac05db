using RectangleF = System.Drawing.RectangleF;

namespace Skirmish.Framework.Tools;

/// <summary>
/// Immediate-mode drawing for developer overlays: an element is visible in the frames in which
/// <see cref="IGuiDrawer.Render"/> draws it. Areas and font sizes are in pixels from the window's top left corner.
/// </summary>
public sealed class Gui
{
    private const float ButtonAlpha = 0.6f;

    private static readonly HostLocal<Gui?> current = new(() => null);

    // Pooled canvas controls do the drawing, so hit testing and text caching work as on any screen.
    private readonly List<Element> elements = [];
    private readonly SceneObject owner;
    private Control? root;
    private int usedCount;
    private RectangleF? clickedArea;

    internal Gui(SceneObject owner) => this.owner = owner;

    public static Gui Current =>
        current.Value ?? throw new InvalidOperationException("Gui can only be used in IGuiDrawer.Render.");

    /// <summary>The colour of the elements drawn next, reset for each drawer. A transparent button still takes clicks.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Draws rich text from the top left corner of the area. Clicks pass through it.</summary>
    public void Label(RectangleF area, string text, float fontSize = 20) => Draw(area, text, fontSize, isButton: false);

    /// <summary>Returns true in the frame in which the button was clicked.</summary>
    public bool Button(RectangleF area, string text = "", float fontSize = 20)
    {
        Draw(area, text, fontSize, isButton: true);
        return area == clickedArea;
    }

    internal void RunPass(List<IGuiDrawer> drawers)
    {
        current.Value = this;
        usedCount = 0;
        // By index: a drawer added during the pass is drawn in the same pass.
        for (var i = 0; i < drawers.Count; i++)
        {
            Color = Color.White;
            try { drawers[i].Render(); }
            catch (Exception error) { Host.Current.Log.Exception(error, drawers[i].GetType().Name); }
        }
        for (var i = usedCount; i < elements.Count; i++) elements[i].Button.Object.SetActive(false);
        clickedArea = null;
        current.Value = null;
    }

    private void Draw(RectangleF area, string text, float fontSize, bool isButton)
    {
        if (usedCount == elements.Count) elements.Add(CreateElement());
        var element = elements[usedCount++];
        var button = element.Button;
        var label = element.Label;
        var scale = Host.Current.Canvases.PixelsPerUnit;
        element.Area = area;
        button.Object.SetActive(true);
        button.ReceivesPointer = isButton;
        button.Transform.AnchoredPosition = new Vector2(area.X, -area.Y) / scale;
        button.Transform.Size = new Vector2(area.Width, area.Height) / scale;
        element.Background.Color = Color.Black.WithAlpha(isButton ? ButtonAlpha * Color.A : 0);
        (label.Text, label.FontSize, label.Color) = (text, fontSize / scale, Color);
        (label.Align, label.VerticalAlign) = isButton
            ? (TextAlign.Center, VerticalTextAlign.Middle) : (TextAlign.Left, VerticalTextAlign.Top);
    }

    private Element CreateElement()
    {
        if (root == null)
        {
            root = new Control { Transform = { AnchorsToWindow = true } };
            // PixelsPerUnit refers to this page, also in a wide window.
            new CanvasRoot { Layer = CanvasLayers.Debug, ReferenceSize = CanvasList.PageSize }.Has(root)
                .Object.SetParent(owner, keepWorld: false);
        }
        var element = new Element(new Button(), new Image { ReceivesPointer = false }, new Label());
        var rect = element.Button.Transform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        element.Button.OnClick.Subscribe(_ => clickedArea = element.Area);
        root.Has(element.Button.Has(element.Background, element.Label));
        return element;
    }

    private sealed record Element(Button Button, Image Background, Label Label)
    {
        public RectangleF Area { get; set; }
    }
}
