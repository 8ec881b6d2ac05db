/*
 * Plays a list of sprites on whichever image component the object has. FindRenderer wraps that
 * component in an IRenderer, so the rest of the class reads and writes one Sprite property.
 * Animate makes sure the renderer exists before the base class resets the first frame and calls
 * Build.
 */
namespace Skirmish.Framework.Tweening;

/// <summary>Plays the sprites of the start value as a flipbook on the renderer of this object.</summary>
public sealed class SpriteSheetTweener : TweenerBehaviour<IReadOnlyList<Sprite>>
{
    private IRenderer? currentRender;

    public SpriteSheetTweener() => startValue = endValue = [];

    public interface IRenderer
    {
        Sprite? Sprite { get; set; }
    }

    public override Tween Animate()
    {
        // Looks again in case OnCreated found nothing or has not run; Build's lambdas dereference
        // the field, so this must come first.
        currentRender ??= FindRenderer() ?? throw new NullReferenceException("Hasn't renderer's");
        return base.Animate();
    }

    /// <summary>
    /// The end list is ignored, because only startValue supplies frames.
    /// </summary>
    public override Tween Animate(IReadOnlyList<Sprite> start, IReadOnlyList<Sprite> end) => base.Animate(start, start);

    public override void ResetValues()
    {
        // An empty list clears the sprite to null.
        if (currentRender != null) currentRender.Sprite = startValue.FirstOrDefault();
    }

    protected override void OnCreated() => currentRender = FindRenderer();

    /// <summary>
    /// Skips AfterDelay, so animationCurve has no effect here.
    /// </summary>
    protected override Tween Build() => new Sequence().ThenWait(delay)
        .Then(SpriteSheetPlugin.Create(startValue, duration, () => currentRender!.Sprite, sprite => currentRender!.Sprite = sprite));

    private IRenderer? FindRenderer()
    {
        if (GetComponent<WorldImage>() is { } worldImage) return new RichSpriteRenderer(worldImage);
        return GetComponent<Image>() is { } image ? new RichImageRenderer(image) : null;
    }

    public sealed class RichSpriteRenderer(WorldImage spriteRenderer) : IRenderer
    {
        public WorldImage SpriteRenderer => spriteRenderer;

        public Sprite? Sprite
        {
            get => spriteRenderer.Sprite;
            set => spriteRenderer.Sprite = value;
        }
    }

    public sealed class RichImageRenderer(Image image) : IRenderer
    {
        public Image Image => image;

        public Sprite? Sprite
        {
            get => image.Sprite;
            set => image.Sprite = value;
        }
    }
}
