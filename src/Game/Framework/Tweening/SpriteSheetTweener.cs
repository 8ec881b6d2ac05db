namespace Skirmish.Framework.Tweening;

/// Shows the sprites of the start value one after another, each for the same time.
public sealed class SpriteSheetTweener : TweenerBehaviour<IReadOnlyList<Sprite>>
{
    public SpriteSheetTweener() => startValue = endValue = [];

    public override Tween Animate()
    {
        if (Get<WorldImage>() == null && Get<Image>() == null) throw new NullReferenceException("Hasn't renderer's");
        return base.Animate();
    }

    public override Tween Animate(IReadOnlyList<Sprite> start, IReadOnlyList<Sprite> end) => base.Animate(start, start);

    public override void ResetValues() => Show(0);

    protected override Tween Build() => new Sequence().Pause(delay)
        .Then(Tween.Over(duration, (_, part) => Show(Math.Min((int)(part * startValue.Count), startValue.Count - 1))));

    private void Show(int number)
    {
        var sprite = startValue.ElementAtOrDefault(number);
        if (Get<WorldImage>() is { } inWorld) inWorld.Sprite = sprite;
        else if (Get<Image>() is { } onCanvas) onCanvas.Sprite = sprite;
    }
}
