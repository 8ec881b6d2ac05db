/*
 * Drives a Host frame by frame and reads the mixer's output as plain numbers, so sound is tested
 * without an audio device. Two calls move things on: host.Step advances the game side by a 60th of
 * a second a frame, and ReadOutput pulls samples from the mixer. The tests change a voice, group
 * or snapshot, step so that the change reaches the mixer, then read and compare gains. Clips come
 * from ConstantClip, from noise, from coin.ogg or from a wave file built by MonoWave.
 */
using Skirmish.Engine.Audio;

namespace Skirmish.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// Output frames in a second. A frame is two interleaved samples, left then right, hence the
    /// factor 2 in buffer lengths.
    /// </summary>
    private const int SampleRate = 48000;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so voices, groups and pauses of one
    /// test do not reach the next.
    /// </summary>
    private readonly Host host = new();

    public void Dispose() => host.Dispose();

    /// <summary>A clip with a constant sample value, so the output shows the gain directly.</summary>
    private static SoundClip ConstantClip(double seconds, float level = 0.5f) =>
        new(Enumerable.Repeat((short)(level * 32768), (int)(seconds * SampleRate) * 2).ToArray());

    private float[] ReadOutput(double seconds)
    {
        // 0.1 s gives 4,800 frames and so 9,600 floats. Rounding settles lengths such as 1.0001 s,
        // where 48,004.8 frames become 48,005.
        var output = new float[(int)Math.Round(seconds * SampleRate) * 2];
        host.Sounds.Mixer.Read(output);
        return output;
    }

    [Fact]
    public void Loops_started_in_the_same_frame_stay_in_sync()
    {
        // The loops have opposite signs and cancel out unless they drift by a sample.
        var random = new Random(1);
        // 70,001 frames last about 1.46 s, so the loop wraps at changing places within the reads.
        // Values within ±9000 can be negated without overflowing a short.
        var noise = Enumerable.Range(0, 2 * 70_001).Select(_ => (short)random.Next(-9000, 9000)).ToArray();
        var loops = new[] { noise, [.. noise.Select(sample => (short)-sample)] }
            .Select(samples => new Voice { Clip = new SoundClip(samples), IsLoop = true }).ToArray();
        // If this loop began right at Play, the read below would put it 480 frames ahead of the
        // other one and the noise would not cancel. Both have to begin with the same Step.
        loops[0].Play();
        ReadOutput(0.01); // The audio thread can read in the middle of a frame.
        loops[1].Play();
        host.Step();

        for (var minute = 1; minute <= 3; minute++)
        {
            for (var second = 0; second < 60; second++)
            {
                // The read lengths differ by about five frames from second to second, so block
                // borders keep shifting against the loop.
                Assert.Equal(0, ReadOutput(1 + second * 0.0001).Max(Math.Abs));
                host.Sounds.IsPaused = second % 10 == 0;
                loops[0].Volume = loops[1].Volume = 0.5f + second % 7 * 0.1f;
                host.Step();
            }
        }
        // With one loop muted the other must be heard, which proves that the zeros above came from
        // cancelling and not from silence. The last volume set was 0.5 + 59 % 7 * 0.1 = 0.8, so
        // the peak is about 9000 / 32768 * 0.8 = 0.22.
        loops[1].Volume = 0;
        host.Step();
        Assert.InRange(ReadOutput(1).Max(Math.Abs), 0.2f, 0.3f);
    }

    [Fact]
    public void Voices_advance_without_an_audio_device()
    {
        // Half a second is 30 steps. The first step starts the voice without moving it, so after
        // 30 steps it is at 29/60 s and still playing, and two more take it past the end.
        var voice = host.Sounds.Play(ConstantClip(0.5));
        host.Step(30);
        Assert.True(voice.IsPlaying);
        host.Step(2);
        Assert.False(voice.IsPlaying);

        voice.Pitch = 2;
        voice.Play(from: 0.1);
        // Six of the seven steps count, at double pitch: 0.1 + 6 / 60 * 2 = 0.3.
        host.Step(7);
        Assert.Equal(0.3, voice.Position, 0.01);
        voice.Pause();
        host.Step(60);
        Assert.Equal((false, true), (voice.IsPlaying, voice.IsPaused));
        voice.Resume();
        host.Sounds.IsPaused = true;
        host.Step(60);
        // Pausing the whole sound system holds the position but leaves IsPlaying true, unlike
        // pausing the voice itself.
        Assert.True(voice.IsPlaying);
        host.Sounds.IsPaused = false;
        // From 0.3 to 0.5 at double pitch takes 0.1 s, or six steps, so ten are enough.
        host.Step(10);
        Assert.False(voice.IsPlaying);

        voice.IsLoop = true;
        voice.Play();
        host.Step(600);
        Assert.True(voice.IsPlaying);
        voice.Stop();
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void Groups_and_snapshots_multiply_and_blend()
    {
        // The layers are panned hard left and hard right, so each output channel shows the gain of
        // one subgroup. The parent group scales both.
        var music = host.Sounds.Group("music");
        foreach (var layer in new[] { "menu", "battle" })
        {
            var voice = host.Sounds.Play(ConstantClip(1), host.Sounds.Group($"music/{layer}"), pan: layer == "menu" ? -1 : 1);
            voice.IsLoop = true;
        }
        var menu = new SoundSnapshot { ["music/menu"] = 1, ["music/battle"] = 0 };
        var battle = new SoundSnapshot { ["music/menu"] = 0, ["music/battle"] = 0.8f };
        Expect(0.5, 0.5);
        host.Sounds.Blend(menu, 0);
        Expect(0.5, 0);
        // Group volume is in decibels: 10^(-6.0206 / 20) is 0.5, which halves the output.
        music.Volume = -6.0206f;
        Expect(0.25, 0);

        host.Sounds.Blend(battle, 1);
        // Expect takes one more step, which makes 30 of 60 frames. Halfway both layers stand at
        // √0.5 of their louder end, not at half, as in a crossfade of equal power: 0.5 * 0.5 * 0.8
        // * √0.5 is about 0.141 on the right.
        host.Step(29);
        Expect(0.25 * Math.Sqrt(0.5), 0.2 * Math.Sqrt(0.5));
        host.Sounds.Blend(menu, 1); // Reverses from the current gains.
        host.Step(59);
        Expect(0.25, 0);
        host.Sounds.Blend(battle, 0);
        Expect(0, 0.2);
        music.IsOn = false;
        Expect(0, 0);
        music.IsOn = true;
        // 80 dB down is a factor of 0.0001, far below the tolerance of Near.
        music.Volume = -80;
        Expect(0, 0);

        // Steps once to apply pending changes, then compares the last stereo pair of a 0.1 s read,
        // where short gain ramps are over. Callers have to count that step when they time a blend.
        void Expect(double left, double right)
        {
            host.Step();
            var output = ReadOutput(0.1);
            Assert.Equal((left, right), (Math.Round(output[^2], 3), Math.Round(output[^1], 3)), Near);
        }

        static bool Near((double, double) a, (double, double) b) =>
            Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 0.005;
    }

    [Fact]
    public void Playback_changes_cause_no_clicks_or_clipping()
    {
        var group = host.Sounds.Group("effects");
        var voice = new Voice { Clip = ConstantClip(10, 0.9f), Group = group };
        // Thirty clips at 0.9 add up to 27, so the output stays within ±1 only if the mixer limits
        // the sum.
        var manyVoices = Enumerable.Range(0, 30).Select(_ => new Voice { Clip = ConstantClip(10, 0.9f) }).ToList();
        Action[] changes =
        [
            () => voice.Play(), () => voice.Volume = 0.1f, () => voice.Pan = 1, () => group.Volume = -20,
            () => group.IsOn = false,
            () => group.IsOn = true, () => voice.Pause(), () => voice.Resume(), () => host.Sounds.IsPaused = true,
            () => host.Sounds.IsPaused = false, () => voice.Play(5), () => voice.Stop(),
            () => manyVoices.ForEach(each => each.Play()), () => manyVoices.ForEach(each => each.Stop()),
        ];
        var previous = 0f;
        foreach (var change in changes)
        {
            change();
            // A step of zero seconds applies the change without advancing game time.
            host.Sounds.Step(0);
            foreach (var sample in ReadOutput(0.2).Where((_, index) => index % 2 == 0))
            {
                Assert.InRange(sample, -1, 1);
                // At most 0.03 a sample means that a jump from 0 to 0.9 has to be spread over at
                // least 30 samples. Since previous lives outside the loops, the border between two
                // changes is checked as well.
                Assert.InRange(sample - previous, -0.03f, 0.03f);
                previous = sample;
            }
        }
        Assert.Equal(0, previous);
    }

    [Fact]
    public void Sources_play_only_while_active_and_a_restart_stops_all_voices()
    {
        // All three clips loop, so a voice that is not playing was stopped and did not just reach
        // its end. Nothing calls Play on this one: PlaysWhenEnabled starts it.
        var kept = new SoundSource { Voice = { Clip = ConstantClip(0.1), IsLoop = true }, PlaysWhenEnabled = true };
        var sceneSource = new SoundSource { Voice = { Clip = ConstantClip(0.1), IsLoop = true } };
        var unowned = new Voice { Clip = ConstantClip(0.1), IsLoop = true };
        host.Scenes.Persistent.Add(kept);
        host.Scenes.Active.Add(sceneSource);
        sceneSource.Voice.Play();
        unowned.Play();
        host.Step();
        Assert.True(kept.Voice.IsPlaying && sceneSource.Voice.IsPlaying);
        sceneSource.Object.SetActive(false);
        // Play has no effect while the object is inactive, and the request is not kept for when it
        // becomes active again.
        sceneSource.Voice.Play();
        Assert.False(sceneSource.Voice.IsPlaying);
        sceneSource.Object.SetActive(true);
        Assert.False(sceneSource.Voice.IsPlaying);
        sceneSource.Voice.Play();

        host.Restart();
        host.Step(2);
        Assert.Equal((false, false, false), (kept.Voice.IsPlaying, sceneSource.Voice.IsPlaying, unowned.IsPlaying));
    }

    [Fact]
    public void Ogg_file_that_ends_on_an_unfinished_page_is_rejected()
    {
        // In an Ogg page the granule position is the eight bytes at offset 6, after the "OggS"
        // mark, the version and the flags. Filling them with 0xFF gives -1 on the last page.
        var file = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "sounds", "coin.ogg"));
        // An unfinished page has the granule position -1.
        file.AsSpan(file.AsSpan().LastIndexOf("OggS"u8) + 6, 8).Fill(0xFF);
        Assert.Throws<InvalidDataException>(() => new SoundClip(file));
    }

    [Fact]
    public void Clips_load_from_wav_and_ogg_and_report_their_length_before_decoding()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            File.Copy(Path.Combine(AppContext.BaseDirectory, "sounds", "coin.ogg"), Path.Combine(folder, "coin.ogg"));
            File.WriteAllBytes(Path.Combine(folder, "half.ogg"), File.ReadAllBytes(Path.Combine(folder, "coin.ogg"))[..30]);
            File.WriteAllBytes(Path.Combine(folder, "step.wav"), MonoWave(22050, [.. Enumerable.Repeat((short)16384, 11025)]));
            // Disposed when the try block is left, so before the finally block deletes the folder.
            using var other = new Host(new HostOptions { ContentFolder = folder });

            var coin = other.Assets.Get<SoundClip>("coin.ogg");
            // An Ogg clip has no samples until DecodeAsync has run, whereas the wave file below
            // has them right after Get.
            Assert.Null(coin.Samples);
            other.Run(coin.DecodeAsync);
            Assert.InRange(coin.Seconds, 0.3, 0.6);
            // Looks at the last quarter of the interleaved samples, so a decoder that stops early
            // and leaves silence fails. The cast to int is needed because Math.Abs throws for the
            // smallest short.
            Assert.Contains(coin.Samples!.TakeLast(coin.FrameCount / 2), sample => Math.Abs((int)sample) > 50);

            var step = other.Assets.Get<SoundClip>("step.wav");
            Assert.Equal(0.5, step.Seconds, 0.001);
            // This index lies in the middle of the interleaved samples, away from the ends, and
            // the range leaves a few units for resampling.
            Assert.InRange(step.Samples![step.FrameCount + 1], 16380, 16388);

            Assert.Contains("\"half.ogg\"", Assert.Throws<AssetException>(() => other.Assets.Get<SoundClip>("half.ogg")).Message);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>
    /// Builds a minimal 16-bit mono PCM wave file in memory. BinaryWriter writes little-endian, as
    /// the format demands, and the u8 literals go out as bare bytes without the length prefix that
    /// a string would get.
    /// </summary>
    private static byte[] MonoWave(int rate, short[] samples)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        // The fmt chunk: its length of 16, format 1 with 1 channel, sample rate, bytes a second,
        // then 2 bytes a frame with 16 bits a sample. Two 16-bit fields share one int, the first
        // in the low half.
        foreach (var field in new[] { 16, 1 | 1 << 16, rate, rate * 2, 2 | 16 << 16 }) writer.Write(field);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        foreach (var sample in samples) writer.Write(sample);
        return file.ToArray();
    }
}
