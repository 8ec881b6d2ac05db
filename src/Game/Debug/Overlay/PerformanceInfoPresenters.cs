using Skirmish.Publisher.Kit;

namespace Skirmish.Debug.Overlay;

public sealed class MemoryInfoPresenter : IDebugInfoPresenter
{
    private const int Megabyte = 1 << 20;

    public string Id => "memory_info";

    public IReadOnlyList<DebugInfo> Read()
    {
        var (used, reserved) = (GC.GetTotalMemory(false) / Megabyte, Environment.WorkingSet / Megabyte);
        return
        [
            new("Memory", $"{used} / {reserved} MB"),
            new("Device", $"{Halvor.GetFreeMemory()} / {Halvor.GetTotalMemory()} MB free"),
        ];
    }
}

/// <summary>The frame rate and its graph, which the overlay draws by itself.</summary>
public sealed class FPSDebugInfoPresenter : IDebugInfoPresenter
{
    public string Id => "FPS";

    public IReadOnlyList<DebugInfo> Read() => [];
}
