namespace Skirmish.Engine.Audio;

/// One playing of a clip, from its beginning to its end, as the mixer knows it.
internal sealed class Track(Voice voice, SoundClip clip)
{
    // How much of a change each block brings: a glide of some milliseconds, where a jump would click.
    private const float Glide = 0.3f, Inaudible = 0.001f;

    private double position = voice.Position * Mixer.Rate;
    private bool isLoop, isHeld, isStopped;
    private float pitch, wantedLeft, wantedRight, left, right;

    /// Whose sound it is; nobody's once the voice has stopped or begun another.
    public Voice? Voice { get; set; } = voice;

    public bool HasEnded { get; private set; }

    /// Takes over what the game wants and tells it how far the sound is.
    public void Exchange()
    {
        isStopped = Voice == null;
        if (Voice == null) return;
        if (HasEnded)
        {
            Voice.End();
            return;
        }
        Voice.Follow(position / Mixer.Rate);
        var gain = Math.Max(0, Voice.Volume) * (Voice.Group?.Gain ?? 1);
        wantedLeft = gain * Math.Clamp(1 - Voice.Pan, 0, 1);
        wantedRight = gain * Math.Clamp(1 + Voice.Pan, 0, 1);
        pitch = Math.Clamp(Voice.Pitch, 0, 16);
        isLoop = Voice.IsLoop;
        isHeld = Voice.IsPaused;
    }

    /// Adds the next block to the others, or only lets its time pass where there is none to add to.
    public void Mix(Span<float> block, bool isAllHeld)
    {
        var isFading = isStopped || isHeld || isAllHeld;
        HasEnded |= isStopped && left + right == 0;
        if (HasEnded || isFading && left + right == 0) return;
        var end = position + Mixer.Block * (double)pitch;
        var isLast = end >= clip.Frames && !isLoop;
        var isSilent = isFading || clip.Samples == null;
        var toLeft = isLast ? 0 : Toward(isSilent ? 0 : wantedLeft, left);
        var toRight = isLast ? 0 : Toward(isSilent ? 0 : wantedRight, right);
        if (clip.Samples is { } samples && left + right + toLeft + toRight > 0) Add(samples, block, toLeft, toRight);
        (left, right) = (toLeft, toRight);
        position = isLoop ? end % clip.Frames : end;
        HasEnded = isLast;
    }

    // Out of silence it is there at once: a shot needs its bang.
    private static float Toward(float wanted, float gain)
    {
        var next = gain == 0 ? wanted : gain + (wanted - gain) * Glide;
        return Math.Abs(next - wanted) < Inaudible ? wanted : next;
    }

    private void Add(short[] samples, Span<float> block, float toLeft, float toRight)
    {
        const float loudest = 32768, steps = Mixer.Block;
        var at = position;
        float gainLeft = left / loudest, gainRight = right / loudest;
        float stepLeft = (toLeft - left) / loudest / steps, stepRight = (toRight - right) / loudest / steps;
        for (var i = 0; i < block.Length; i += 2)
        {
            if (at >= clip.Frames)
            {
                if (!isLoop) return;
                at %= clip.Frames;
            }
            var here = (int)at * 2;
            var next = here + 2 < samples.Length ? here + 2 : isLoop ? 0 : here;
            var between = (float)(at - (int)at);
            block[i] += gainLeft * float.Lerp(samples[here], samples[next], between);
            block[i + 1] += gainRight * float.Lerp(samples[here + 1], samples[next + 1], between);
            gainLeft += stepLeft;
            gainRight += stepRight;
            at += pitch;
        }
    }
}
