using SkiaSharp;

namespace Skirmish.Framework.Layout;

/// <summary>Forwards colour cross-fades to a group of graphics and draws nothing itself.</summary>
public sealed class CompositeGraphic : Graphic
{
    public bool autoFill;
    public SceneObject? autoFillParent;
    public Graphic[] targetGraphics = null!;

    /// <summary>Skips composites, this one included, because they would forward to each other endlessly.</summary>
    public void Refill() =>
        targetGraphics = [.. autoFillParent!.FindAllInChildren<Graphic>().Where(graphic => graphic is not CompositeGraphic)];

    public override void CrossFadeColor(Color targetColor, float duration, bool ignoreTimeScale, bool useAlpha)
    {
        foreach (var graphic in targetGraphics) graphic.CrossFadeColor(targetColor, duration, ignoreTimeScale, useAlpha);
    }

    protected override void OnEnabled()
    {
        if (autoFill) Refill();
    }

    protected override void Paint(SKCanvas canvas) { }
}
