namespace Skirmish.Engine.Audio;

/// <summary>The mixer's state for one playback of a clip.</summary>
internal sealed class Track(Voice voice, SoundClip clip)
{
    // Gain moves this fraction toward its target per block. The ramp of a few milliseconds prevents clicks.
    private const float GainSmoothing = 0.3f, GainEpsilon = 0.001f;

    private double position = voice.Position * Mixer.SampleRate;
    private bool isLoop, isPaused, isStopped;
    private float pitch, targetLeft, targetRight, left, right;

    /// <summary>Null once the voice has stopped or started another track.</summary>
    public Voice? Voice { get; set; } = voice;

    public bool HasEnded { get; private set; }

    /// <summary>Copies the voice's settings and reports the playback position back to it.</summary>
    public void Synchronize()
    {
        isStopped = Voice == null;
        if (Voice == null) return;
        if (HasEnded)
        {
            Voice.Reset();
            return;
        }
        Voice.SetPosition(position / Mixer.SampleRate);
        var gain = Math.Max(0, Voice.Volume) * (Voice.Group?.Gain ?? 1);
        targetLeft = gain * Math.Clamp(1 - Voice.Pan, 0, 1);
        targetRight = gain * Math.Clamp(1 + Voice.Pan, 0, 1);
        pitch = Math.Clamp(Voice.Pitch, 0, 16);
        isLoop = Voice.IsLoop;
        isPaused = Voice.IsPaused;
    }

    /// <summary>Adds this track's next block to the buffer. An empty buffer only advances the position.</summary>
    public void Mix(Span<float> block, bool isMixerPaused)
    {
        var isFading = isStopped || isPaused || isMixerPaused;
        HasEnded |= isStopped && left + right == 0;
        if (HasEnded || isFading && left + right == 0) return;
        var end = position + Mixer.BlockFrames * (double)pitch;
        var isLast = end >= clip.FrameCount && !isLoop;
        var isSilent = isFading || clip.Samples == null;
        var endLeft = isLast ? 0 : SmoothGain(isSilent ? 0 : targetLeft, left);
        var endRight = isLast ? 0 : SmoothGain(isSilent ? 0 : targetRight, right);
        if (clip.Samples is { } samples && left + right + endLeft + endRight > 0) AddSamples(samples, block, endLeft, endRight);
        (left, right) = (endLeft, endRight);
        position = isLoop ? end % clip.FrameCount : end;
        HasEnded = isLast;
    }

    // No ramp when starting from silence, which preserves the sound's attack.
    private static float SmoothGain(float target, float gain)
    {
        var next = gain == 0 ? target : gain + (target - gain) * GainSmoothing;
        return Math.Abs(next - target) < GainEpsilon ? target : next;
    }

    private void AddSamples(short[] samples, Span<float> block, float endLeft, float endRight)
    {
        const float fullScale = 32768, steps = Mixer.BlockFrames;
        var frame = position;
        float gainLeft = left / fullScale, gainRight = right / fullScale;
        float stepLeft = (endLeft - left) / fullScale / steps, stepRight = (endRight - right) / fullScale / steps;
        for (var i = 0; i < block.Length; i += 2)
        {
            if (frame >= clip.FrameCount)
            {
                if (!isLoop) return;
                frame %= clip.FrameCount;
            }
            var index = (int)frame * 2;
            var next = index + 2 < samples.Length ? index + 2 : isLoop ? 0 : index;
            var fraction = (float)(frame - (int)frame);
            block[i] += gainLeft * float.Lerp(samples[index], samples[next], fraction);
            block[i + 1] += gainRight * float.Lerp(samples[index + 1], samples[next + 1], fraction);
            gainLeft += stepLeft;
            gainRight += stepRight;
            frame += pitch;
        }
    }
}
