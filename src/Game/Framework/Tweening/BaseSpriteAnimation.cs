namespace Skirmish.Framework.Tweening;

/// Shows sprites one after another by frames, however long those take.
public abstract class BaseSpriteAnimation : Component
{
    public Sprite[] sprites = [];

    /// Frames that each sprite stays.
    public int framesDelay = 1;

    public bool isOnEnable = true, isLoop = true;

    /// Forth only, or forth and back with the last sprite shown twice as long.
    public Loop loopType;

    private int frames;
    private bool isPlaying;

    public void Animate()
    {
        ResetValues();
        frames = 0;
        isPlaying = sprites.Length > 0 && loopType != Loop.Onward;
        if (loopType == Loop.Onward) Host.Current.Log.Warning($"Don't support {loopType}");
    }

    public void Stop() => isPlaying = false;

    public void ResetValues() => Show(sprites.FirstOrDefault());

    protected abstract void Show(Sprite? sprite);

    protected override void Enabled()
    {
        if (isOnEnable) Animate();
    }

    protected override void Disabled() => Stop();

    protected override void Frame()
    {
        if (!isPlaying || ++frames % Math.Max(framesDelay, 1) != 0) return;
        var (step, last) = (frames / Math.Max(framesDelay, 1), sprites.Length - 1);
        var steps = loopType == Loop.Yoyo ? 2 * last + 1 : last + 1;
        if (step >= steps && !isLoop) Stop();
        else Show(sprites[step % steps <= last ? step % steps : 2 * last + 1 - step % steps]);
    }
}

/// On a canvas.
public sealed class ImageAnimation : BaseSpriteAnimation
{
    protected override void Show(Sprite? sprite) => Get<Image>()!.Sprite = sprite;
}

/// In the world.
public sealed class SpriteAnimation : BaseSpriteAnimation
{
    protected override void Show(Sprite? sprite) => Get<WorldImage>()!.Sprite = sprite;
}
