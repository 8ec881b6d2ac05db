using SkiaSharp;

namespace Skirmish.Engine.Canvas;

/// A control that can be seen.
public abstract class Graphic : Control
{
    private bool ownsMaterial;
    private Tween? crossFade;

    public Color Color { get; set; } = Color.White;

    /// How it is drawn beyond its colour, shared with others that look like it.
    public Material? Material
    {
        get;
        set
        {
            field = value;
            ownsMaterial = false;
        }
    }

    /// The material to change for this graphic alone: a copy of the shared one, made at the first request.
    public Material OwnMaterial
    {
        get
        {
            if (ownsMaterial) return Material!;
            Material = Material?.Copy() ?? new Material("Own");
            ownsMaterial = true;
            return Material;
        }
    }

    /// <summary>Tweens the colour, replacing a cross-fade that is still running.</summary>
    public virtual void CrossFadeColor(Color targetColor, float duration, bool ignoreTimeScale, bool useAlpha)
    {
        crossFade?.Kill();
        crossFade = this.ColorTo(useAlpha ? targetColor : targetColor.WithAlpha(Color.A), duration);
        if (!ignoreTimeScale) crossFade.InGameTime();
    }

    /// Draws it. The canvas's origin is the control's top left corner, x goes right and y down to `Size`, in page units.
    protected internal abstract void Paint(SKCanvas canvas);
}
