namespace Skirmish.Framework.Tweening;

/// <summary>Plays the sprites of the start value as a flipbook, evenly spread over the duration.</summary>
public sealed class SpriteSheetTweener : TweenerBehaviour<IReadOnlyList<Sprite>>
{
    public SpriteSheetTweener() => startValue = endValue = [];

    public override Tween Animate()
    {
        if (GetComponent<WorldImage>() == null && GetComponent<Image>() == null)
            throw new NullReferenceException("Hasn't renderer's");
        return base.Animate();
    }

    public override Tween Animate(IReadOnlyList<Sprite> start, IReadOnlyList<Sprite> end) => base.Animate(start, start);

    public override void ResetValues() => Show(0);

    protected override Tween Build() => new Sequence().ThenWait(delay)
        .Then(Tween.EveryFrame(duration,
        (_, progress) => Show(Math.Min((int)(progress * startValue.Count), startValue.Count - 1))));

    private void Show(int index)
    {
        var sprite = startValue.ElementAtOrDefault(index);
        if (GetComponent<WorldImage>() is { } worldImage) worldImage.Sprite = sprite;
        else if (GetComponent<Image>() is { } image) image.Sprite = sprite;
    }
}
