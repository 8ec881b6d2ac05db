using Newtonsoft.Json.Linq;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Tools;

namespace Skirmish.Framework.Datetime;

public sealed class DatetimeSyncService : DatetimeService, IDatetimeSyncService
{
    private const string Tag = "DatetimeSync";
    private const string OffsetSyncKey = "datetime.offset_sync";
    private const string ErrorPrefix = "Error while synchronizing datetime: ";

    private readonly IDisposable focusSubscription;
    private Task syncTask = Task.CompletedTask;
    private CancellationTokenSource? cancellation;

    public DatetimeSyncService(
        IDatetimeParams datetimeParams, IDatetimeStorage datetimeStorage, IDatetimeSyncParams syncParams,
        TimeProvider? timeProvider = null)
        : base(datetimeParams, datetimeStorage, timeProvider)
    {
        SyncParams = syncParams;
        focusSubscription = Host.Current.IsFocused.Skip(1).Subscribe(OnFocusChanged);
    }

    public event Action? Synchronized, Synchronizing, SynchronizingError;

    public IDatetimeSyncParams SyncParams { get; }
    public bool IsSynchronizing => cancellation != null;
    public bool IsSynchronized { get; private set; }
    public TimeSpan SyncOffset => Storage.ReadOffset(OffsetSyncKey, SyncParams.SaveOffsetSync);

    public Task Initialize() => SyncParams.AutoSync
        ? SyncDatetime().WaitMax(TimeSpan.FromSeconds(SyncParams.SyncAwaitTime))
        : Task.CompletedTask;

    /// <summary>Starts a synchronization, or joins the one in progress.</summary>
    public Task SyncDatetime() => (syncTask.IsCompleted ? syncTask = Synchronize() : syncTask).ForAwaiter();

    public void SetOffsetSync(TimeSpan offsetSync) =>
        Storage.WriteOffset(OffsetSyncKey, offsetSync, SyncParams.SaveOffsetSync);

    public void Dispose()
    {
        focusSubscription.Dispose();
        Cancel();
    }

    protected override DateTimeOffset GetDateTimeOffsetNow() => base.GetDateTimeOffsetNow() + SyncOffset;

    private void OnFocusChanged(bool isFocused)
    {
        IsSynchronized = false;
        if (!isFocused)
        {
            Cancel();
            syncTask = Task.CompletedTask;
        }
        else if (SyncParams.AutoSyncOnFocus) SyncDatetime().Forget();
    }

    private void Cancel()
    {
        var cancelled = cancellation;
        cancellation = null;
        cancelled?.Cancel();
    }

    private async Task Synchronize()
    {
        cancellation = new CancellationTokenSource();
        var token = cancellation.Token;
        Synchronizing.InvokeIsolated();
        try
        {
            while (!await Attempt(token))
                if (!await WaitForRetry(token)) return;
        }
        catch (Exception) when (token.IsCancellationRequested) { DevLog.Log(Tag, "Synchronizing datetime was canceled"); }
    }

    /// <summary>Returns false if the wait was cancelled.</summary>
    private async Task<bool> WaitForRetry(CancellationToken token)
    {
        try
        {
            token.ThrowIfCancellationRequested();
            await GameTime.Delay(SyncParams.SyncRepeatInterval, token);
            return true;
        }
        catch (OperationCanceledException)
        {
            DevLog.Log(Tag, "Repeat synchronization was canceled");
            return false;
        }
    }

    /// <summary>
    /// Returns false if the attempt should be retried, which applies to every error except a malformed timestamp.
    /// </summary>
    private async Task<bool> Attempt(CancellationToken token)
    {
        try
        {
            SetOffsetSync(await MeasureOffset(token));
            DevLog.LogFormat(LogLevel.Log, Tag, "Synchronized: Now - {0}; NowOffset - {1}", Now, NowOffset);
            cancellation = null;
            IsSynchronized = true;
            Synchronized.InvokeIsolated();
            return true;
        }
        catch (FormatException error)
        {
            DevLog.LogException(error);
            cancellation = null;
            SynchronizingError.InvokeIsolated();
            return true;
        }
        catch (Exception error) when (!token.IsCancellationRequested)
        {
            DevLog.LogFormat(
                LogLevel.Log, Tag, ErrorPrefix + "{0}; repeat after: {1}s", error.Message, SyncParams.SyncRepeatInterval);
            SynchronizingError.InvokeIsolated();
            return false;
        }
    }

    /// <summary>Returns server time minus system time, assuming that the response took half of the round trip.</summary>
    private async Task<TimeSpan> MeasureOffset(CancellationToken token)
    {
        if (SyncParams.SyncUrl.Length == 0) return TimeSpan.Zero;
        var requestStart = SystemClock.GetTimestamp();
        var response = await Host.Current.Web.Get(SyncParams.SyncUrl, SyncParams.SyncTimeout, token);
        token.ThrowIfCancellationRequested();
        if (!response.IsOk) throw new InvalidOperationException(response.Error);
        var timestamp = (long?)JObject.Parse(response.Text)["timestamp"]
            ?? throw new FormatException(ErrorPrefix + "timestamp not found");
        return DateTimeOffset.FromUnixTimeSeconds(timestamp) + SystemClock.GetElapsedTime(requestStart) / 2
            - SystemClock.GetUtcNow();
    }
}
