namespace Skirmish.Framework.Datetime;

/// <summary>Settings of the server time synchronization. All durations are in seconds.</summary>
public interface IDatetimeSyncParams
{
    bool AutoSync { get; }
    bool AutoSyncOnFocus { get; }

    /// <summary>If empty, no request is sent and the system clock is trusted.</summary>
    string SyncUrl { get; }

    int SyncTimeout { get; }

    /// <summary>The longest time that start-up waits for the server.</summary>
    float SyncAwaitTime { get; }

    float SyncRepeatInterval { get; }

    /// <summary>If true, the server offset persists between runs.</summary>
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
