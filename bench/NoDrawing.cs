using System.Runtime.InteropServices;

namespace Skirmish.Bench;

/// Has OpenGL take every call and draw nothing, so that only the game's own work is measured and not a card played by the
/// processor.
internal static unsafe partial class NoDrawing
{
    private const int SamplesPassed = 0x8914, QueryWait = 0x8E13;

    /// On all there is from now on lies the condition that a picture of nothing has shown something.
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
