/*
 * The constructor builds the list of lines and registers each id with the debug service. A line
 * holds a function, not a value, so memory, server state and times are read afresh on each call of
 * Read. The build data is the exception: it is loaded once and captured.
 */
using System.Globalization;
using Skirmish.Backend.Accounts;
using Skirmish.Backend.Accounts.Login;
using Skirmish.Data.Debugging;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Kit;
using Skirmish.Storage;
using static Skirmish.Debug.Overlay.DebugInfoLevel;

namespace Skirmish.Debug.Overlay;

/// <summary>The contents of the information overlay, in their order.</summary>
public sealed class DebugInfoLines
{
    /// <summary>The frame rate and its graph, which the overlay draws by itself.</summary>
    public const string FrameRate = "FPS";

    /// <summary>
    /// Converts bytes to megabytes; the integer division rounds down.
    /// </summary>
    private const int Megabyte = 1 << 20;

    private readonly IDatetimeService clock;
    private readonly IDatetimeSyncService syncClock;
    private readonly IRemoteServicesManager remoteServices;
    private readonly RemoteServicesSocket socket;
    private readonly IStorageService storage;

    public DebugInfoLines(IConfigManager configs, IDatetimeService clock, IDatetimeSyncService syncClock,
        IRemoteServicesManager remoteServices, RemoteServicesSocket socket, IStorageService storage, IDebugService debugService)
    {
        (this.clock, this.syncClock, this.storage) = (clock, syncClock, storage);
        (this.remoteServices, this.socket) = (remoteServices, socket);
        var build = CloudBuildData.Read();
        All =
        [
            new("memory_info", ReadMemory),
            new("git_data", () => [new("Revision", build.Revision)]),
            new(FrameRate, () => []),
            new("build_number", () => [new("Build", build.BuildNumber)]),
            new("config_version", () => [new("Config", configs.GetConfigVersion())]),
            new("server", () =>
                [new("Server", ReadServer(), storage.IsSyncActive ? Good : storage.IsSyncActivating ? Warning : Normal)]),
            new("time_with_offset", () => ReadTime("time", TimeSpan.Zero)),
            new("time_without_offset", () => ReadTime("real time", clock.Offset)),
        ];
        // Needs the finished list, so it comes after All is assigned.
        foreach (var line in All) debugService.RegisterOverlay(line.Id);
    }

    public IReadOnlyList<DebugInfoLine> All { get; }

    private static IReadOnlyList<DebugInfo> ReadMemory()
    {
        // Passing false avoids forcing a garbage collection just to show a number. The second
        // figure is the physical memory of the whole process, not only the managed heap.
        var (used, reserved) = (GC.GetTotalMemory(false) / Megabyte, Environment.WorkingSet / Megabyte);
        return
        [
            new("Memory", $"{used} / {reserved} MB"),
            new("Device", $"{Halvor.GetFreeMemory()} / {Halvor.GetTotalMemory()} MB free"),
        ];
    }

    private string ReadServer()
    {
        var connection = remoteServices.CurrentConnection?.Id ?? "None";
        // A state of None adds nothing. Only the state is put in lower case, not the connection's
        // id.
        var state = socket.State == RemoteServicesSocketState.None ? "" : $", {socket.State}".ToLowerInvariant();
        // Active is tested before activating, in the same order as the colour of this line in All.
        return connection + state + (storage.IsSyncActive ? ", saving" : storage.IsSyncActivating ? ", connecting" : "");
    }

    /// <summary>
    /// The shift is taken off both clocks, and the colour warns when the shown time still contains
    /// an offset. With an offset of one hour and a clock at 13:00, "time" shows 13:00 as a warning,
    /// while "real time" subtracts the hour and shows 12:00 as normal. Without an offset both are
    /// normal.
    /// </summary>
    private IReadOnlyList<DebugInfo> ReadTime(string name, TimeSpan shift) =>
    [
        new($"Server {name}", Format(syncClock.Now - shift), clock.Offset != shift ? Warning : Normal),
        new($"Local {name}", Format(clock.Now - shift), clock.Offset != shift ? Warning : Normal),
    ];

    /// <summary>
    /// The invariant culture keeps the colons, which a custom format otherwise takes from the
    /// current culture.
    /// </summary>
    private static string Format(DateTime time) => time.ToString("HH:mm:ss dd.MM.yyyy", CultureInfo.InvariantCulture);
}
