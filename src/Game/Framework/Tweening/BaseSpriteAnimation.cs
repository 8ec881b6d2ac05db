namespace Skirmish.Framework.Tweening;

/// <summary>A flipbook animation timed in frames rather than seconds.</summary>
public abstract class BaseSpriteAnimation : Component
{
    public Sprite[] sprites = [];

    /// <summary>The number of frames for which each sprite is shown.</summary>
    public int framesDelay = 1;

    public bool isOnEnable = true, isLoop = true;

    /// <summary>Restart or Yoyo. Yoyo shows the last sprite twice as long.</summary>
    public LoopMode loopType;

    private int elapsedFrames;
    private bool isPlaying;
    private Action<Sprite?> show = null!;

    public void Animate()
    {
        ResetValues();
        show = GetSetter();
        elapsedFrames = 0;
        isPlaying = sprites.Length > 0 && loopType != LoopMode.Incremental;
        if (loopType == LoopMode.Incremental) Host.Current.Log.Warning($"Don't support {loopType}");
    }

    public void Stop() => isPlaying = false;

    public virtual void ResetValues() => GetSetter()(sprites.FirstOrDefault());

    /// <summary>Returns the function that shows a sprite. Called once for each animation.</summary>
    protected abstract Action<Sprite?> GetSetter();

    protected override void OnEnabled()
    {
        if (isOnEnable) Animate();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnUpdate()
    {
        if (!isPlaying || ++elapsedFrames % Math.Max(framesDelay, 1) != 0) return;
        var step = elapsedFrames / Math.Max(framesDelay, 1);
        var last = sprites.Length - 1;
        var steps = loopType == LoopMode.Yoyo ? 2 * last + 1 : last + 1;
        if (step >= steps && !isLoop) Stop();
        else show(sprites[step % steps <= last ? step % steps : 2 * last + 1 - step % steps]);
    }
}

/// <summary>Animates the canvas <see cref="Image"/> on this object.</summary>
public sealed class ImageAnimation : BaseSpriteAnimation
{
    protected override Action<Sprite?> GetSetter()
    {
        var image = GetComponent<Image>()!;
        return sprite => image.Sprite = sprite;
    }
}

/// <summary>Animates the <see cref="WorldImage"/> on this object.</summary>
public sealed class SpriteAnimation : BaseSpriteAnimation
{
    protected override Action<Sprite?> GetSetter()
    {
        var image = GetComponent<WorldImage>()!;
        return sprite => image.Sprite = sprite;
    }
}
