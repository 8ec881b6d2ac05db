/*
 * Gives each counter one text that serves both as its label in the table and as the key by which
 * the monitor looks up its value.
 */
namespace Skirmish.Ui.Toolkit.Overlays;

/// <summary>The names of the counters of <see cref="ProfilerMonitor"/>.</summary>
public static class ProfilerStats
{
    /// <summary>
    /// These must stay constants, because the monitor's switch uses them as patterns.
    /// </summary>
    public const string
        mainThread = "Main Thread", playerLoop = "PlayerLoop",
        totalUsedMemory = "Total Used Memory", systemUsedMemory = "System Used Memory", gcReservedMemory = "GC Reserved Memory",
        drawCallsCount = "Draw Calls Count", batchesCount = "Batches Count", setPassCalls = "SetPass Calls Count",
        trianglesCount = "Triangles Count", verticesCount = "Vertices Count",
        audioReservedMemory = "Audio Reserved Memory", audioUsedMemory = "Audio Used Memory",
        videoReservedMemory = "Video Reserved Memory", videoUsedMemory = "Video Used Memory";
}
