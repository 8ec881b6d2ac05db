using System.Reflection;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Hosting;

/// What a host is started with. The defaults are those of a test: no window, nothing on disk.
public sealed record HostOptions
{
    /// Opens the window, or whatever stands in for one.
    public Func<Display> OpenDisplay { get; init; } = () => new HeadlessDisplay(1080, 1920);

    /// The game's first call, once everything of the engine stands; called again after a restart.
    public Action<Host>? Start { get; init; }

    /// Where templates and other things made in code are looked for.
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];

    /// The folder with the game's data files; none where there are no files to read.
    public string? ContentFolder { get; init; }

    /// The folder for what is kept of the player; without one, preferences last as long as the host.
    public string? UserFolder { get; init; }

    /// Whether the machine's loudspeakers are used; if not, everything goes on as if they were.
    public bool IsAudible { get; init; }

    /// The same seed gives the same game; without one every start is its own.
    public long? Seed { get; init; }
}
