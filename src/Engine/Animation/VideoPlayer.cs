using Skirmish.Engine.Canvas.Painting;
using Skirmish.Engine.Canvas.Sprites;

namespace Skirmish.Engine.Animation;

/// <summary>Plays a silent video, given as its frames, on the <see cref="Image"/> of this object.</summary>
public sealed class VideoPlayer(IReadOnlyList<Sprite> frames, double framesPerSecond, bool isLooped = false) : Timeline(player =>
{
    var screen = player.GetComponent<Image>() ?? throw new InvalidOperationException($"{player.Object.Path} has no Image.");
    return Tween.EveryFrame(frames.Count / framesPerSecond, (_, progress) =>
        screen.Sprite = frames[Math.Min((int)(progress * frames.Count), frames.Count - 1)])
        .Looped(times: isLooped ? Tween.InfiniteLoops : 1);
});
