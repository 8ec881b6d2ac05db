namespace Skirmish.Framework.Datetime;

/// When and where the clock asks for the right time. All times are seconds.
public interface IDatetimeSyncParams
{
    bool AutoSync { get; }
    bool AutoSyncOnFocus { get; }

    /// Without an address the device's own clock is taken for right.
    string SyncUrl { get; }

    int SyncTimeout { get; }

    /// How long the start of the game waits for the answer.
    float SyncAwaitTime { get; }

    float SyncRepeatInterval { get; }

    /// Whether the difference to the server outlives the run.
    bool SaveOffsetSync { get; }
}

public sealed record DatetimeSyncParams : IDatetimeSyncParams
{
    public static DatetimeSyncParams Default { get; } = new();

    public bool AutoSync { get; init; } = true;
    public bool AutoSyncOnFocus { get; init; } = true;
    public string SyncUrl { get; init; } = "";
    public int SyncTimeout { get; init; } = 10;
    public float SyncAwaitTime { get; init; } = 0.5f;
    public float SyncRepeatInterval { get; init; } = 5;
    public bool SaveOffsetSync { get; init; }

    public DatetimeSyncParams WithAwaitTime(float awaitTime) => this with { SyncAwaitTime = awaitTime };
}
