using SkiaSharp;
using Skirmish.Engine.Canvas.Signs;

namespace Skirmish.Engine.Canvas;

/// <summary>A control that draws something.</summary>
public abstract class Graphic : Control
{
    private bool ownsMaterial;
    private Tween? crossFade;

    public Color Color { get; set; } = Color.White;

    /// <summary>
    /// Effect parameters such as greyscale. May be shared between graphics; edit <see cref="OwnMaterial"/> instead.
    /// </summary>
    public Material? Material
    {
        get;
        set
        {
            field = value;
            ownsMaterial = false;
        }
    }

    /// <summary>A material that only this graphic uses, copied from <see cref="Material"/> on first access.</summary>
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

    /// <summary>The area that <see cref="Paint"/> may draw on. Override it when painting outside the rectangle.</summary>
    protected internal virtual SKRect PaintBounds => SKRect.Create(Size.X, Size.Y);

    /// <summary>The atlas cell that this graphic was last drawn from, if it is part of a <see cref="Sign"/>.</summary>
    internal SignAtlas.Cell? AtlasCell { get; set; }

    /// <summary>The canvas origin is the control's top left corner, with y down, in page units.</summary>
    protected internal abstract void Paint(SKCanvas canvas);
}
