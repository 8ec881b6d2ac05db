using System.Reflection;
using Skirmish.Engine.Device;

namespace Skirmish.Engine.Hosting;

/// <summary>The defaults suit a test: no window, no audio and no files.</summary>
public sealed record HostOptions
{
    public Func<Display> OpenDisplay { get; init; } = () => new HeadlessDisplay(1080, 1920);

    /// <summary>The game's entry point, called once the engine is initialized and again after each restart.</summary>
    public Action<Host>? Start { get; init; }

    /// <summary>Assemblies scanned for <see cref="TemplateAttribute"/> and <see cref="AssetAttribute"/> methods.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];

    /// <summary>The folder with the game's data files, or null for none.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>The folder for the player's data. If null, preferences are kept in memory only.</summary>
    public string? UserFolder { get; init; }

    /// <summary>Receives all log entries, also after a restart.</summary>
    public LogFile? LogFile { get; init; }

    /// <summary>Null on a computer.</summary>
    public IPhoneCalls? PhoneCalls { get; init; }

    /// <summary>Whether to open the audio device. Voices advance and finish either way.</summary>
    public bool EnableAudio { get; init; }

    /// <summary>Seed of <see cref="Host.Random"/>; null picks a random one.</summary>
    public long? Seed { get; init; }
}
