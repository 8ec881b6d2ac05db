/*
 * Writes two parallel texts, labels on enabling and values on every update, whose rows match only
 * by position. Read turns a counter name into a number or null, and the Format methods turn that
 * into text. The main-thread row averages a ring of recent frame times, while the player-loop row
 * shows the last frame's work alone.
 */
using System.Globalization;
using static Skirmish.Ui.Toolkit.Overlays.ProfilerStats;

namespace Skirmish.Ui.Toolkit.Overlays;

/// <summary>A two-column table of frame times, memory use and draw statistics. A counter without a source shows "none".</summary>
public sealed class ProfilerMonitor : Control
{
    public Label textLabels = null!, textValues = null!;

    /// <summary>
    /// Both columns expand this array and the next one, so a counter added here gets its label and
    /// its value in the same row.
    /// </summary>
    private static readonly string[] memoryCounters =
    [
        totalUsedMemory, systemUsedMemory, gcReservedMemory,
        videoReservedMemory, videoUsedMemory, audioReservedMemory, audioUsedMemory,
    ];

    private static readonly string[] renderCounters = [drawCallsCount, setPassCalls, batchesCount, trianglesCount, verticesCount];

    private readonly double[] frameSeconds = new double[15];

    /// <summary>
    /// The shift divides by 1,048,576 and drops the remainder: 5,000,000 bytes give "4 MB".
    /// </summary>
    internal static string FormatMemory(long? bytes) => bytes == null ? "none" : $"{bytes >> 20} MB";

    /// <summary>
    /// The short form starts above 1000, so 1000 itself is written in full.
    /// </summary>
    internal static string FormatCount(long? count) => count switch
    {
        null => "none",
        > 1000 => string.Create(CultureInfo.InvariantCulture, $"{count / 1000:F1} k"),
        _ => $"{count}",
    };

    protected override void OnEnabled()
    {
        // Drops samples from before the pause. The average still divides by 15, so it climbs from
        // near zero during the first 15 frames.
        Array.Clear(frameSeconds);
        textLabels.Text = Lines(["Graphics Type", mainThread, playerLoop, .. memoryCounters, .. renderCounters]);
    }

    protected override void OnUpdate()
    {
        var host = Host.Current;
        // The frame number modulo 15 picks the slot, which overwrites the sample from 15 frames
        // earlier.
        frameSeconds[Frames.Count % frameSeconds.Length] = RealTime.Delta;
        // Keep these rows in the order of the labels in OnEnabled.
        textValues.Text = Lines(
        [
            host.Display.CanDraw ? "OpenGL" : "Null",
            FormatTime(frameSeconds.Average()),
            FormatTime(host.LastFrameWork.TotalSeconds),
            .. memoryCounters.Select(Read).Select(FormatMemory),
            .. renderCounters.Select(Read).Select(FormatCount),
        ]);
    }

    // The draw statistics cover the meshes of the world; the canvas library reports none.
    private static long? Read(string counter) => counter switch
    {
        totalUsedMemory => GC.GetTotalMemory(forceFullCollection: false),
        systemUsedMemory => Environment.WorkingSet,
        gcReservedMemory => GC.GetGCMemoryInfo().TotalCommittedBytes,
        drawCallsCount or batchesCount => Host.Current.World.MeshDrawCalls,
        trianglesCount => Host.Current.World.MeshVertices / 3,
        verticesCount => Host.Current.World.MeshVertices,
        _ => null,
    };

    /// <summary>
    /// The invariant culture keeps a decimal point on every system: 0.0166 becomes "16.6 ms".
    /// </summary>
    private static string FormatTime(double seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds * 1000:F1} ms");

    private static string Lines(string[] lines) => string.Join('\n', lines) + '\n';
}
