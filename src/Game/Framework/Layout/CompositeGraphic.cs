namespace Skirmish.Framework.Layout;

/// Colours many graphics as if they were one. Without a list it takes all that lie below it.
public sealed class CompositeGraphic : Component
{
    public bool autoFill;
    public SceneObject? autoFillParent;
    public Graphic[] targetGraphics = null!;

    public void Refill() => targetGraphics = [.. autoFillParent!.FindAll<Graphic>()];

    public void CrossFadeColor(Color targetColor, float duration, bool ignoreTimeScale, bool useAlpha)
    {
        foreach (var graphic in targetGraphics)
        {
            var fade = graphic.ColorTo(useAlpha ? targetColor : targetColor.WithAlpha(graphic.Color.A), duration);
            if (!ignoreTimeScale) fade.InGameTime();
        }
    }

    protected override void Enabled()
    {
        if (autoFill) Refill();
    }
}
