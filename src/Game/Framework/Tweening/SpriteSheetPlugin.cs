namespace Skirmish.Framework.Tweening;

/// <summary>Tweens a sprite through a list of frames, each of which is shown for the same time, whatever the easing.</summary>
public static class SpriteSheetPlugin
{
    /// <summary>The sprite that is shown when the tween starts takes the place of the first frame.</summary>
    public static Tween Create(IReadOnlyList<Sprite> frames, double seconds, Func<Sprite?> getter, Action<Sprite?> setter)
    {
        Sprite?[]? shown = null;
        return Tween.EveryFrame(seconds, (_, progress) =>
        {
            if (frames.Count == 0) return;
            shown ??= [getter(), .. frames.Skip(1)];
            setter(shown[Math.Min((int)(progress * shown.Length), shown.Length - 1)]);
        });
    }
}
