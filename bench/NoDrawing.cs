using System.Runtime.InteropServices;

namespace Skirmish.Bench;

/// <summary>
/// Makes OpenGL accept draw calls without rasterizing, so that a software renderer does not distort the measurement.
/// </summary>
internal static unsafe partial class NoDrawing
{
    private const int SamplesPassed = 0x8914, QueryWait = 0x8E13;

    /// <summary>Starts conditional rendering on an empty occlusion query, which discards all later draws.</summary>
    public static void Begin()
    {
        uint query;
        glGenQueries(1, &query);
        glBeginQuery(SamplesPassed, query);
        glEndQuery(SamplesPassed);
        glBeginConditionalRender(query, QueryWait);
    }

    [LibraryImport("libGL.so.1")]
    private static partial void glGenQueries(int count, uint* queries);

    [LibraryImport("libGL.so.1")]
    private static partial void glBeginQuery(int target, uint query);

    [LibraryImport("libGL.so.1")]
    private static partial void glEndQuery(int target);

    [LibraryImport("libGL.so.1")]
    private static partial void glBeginConditionalRender(uint query, int mode);
}
