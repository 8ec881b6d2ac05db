using Newtonsoft.Json.Linq;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Tools;

namespace Skirmish.Framework.Datetime;

public sealed class DatetimeSyncService : DatetimeService, IDatetimeSyncService
{
    private const string Tag = "DatetimeSync";
    private const string OffsetSyncKey = "datetime.offset_sync";
    private const string Trouble = "Error while synchronizing datetime: ";

    private readonly IDisposable focus;
    private Task syncTask = Task.CompletedTask;
    private CancellationTokenSource? cancellation;
    private (DateTimeOffset Time, long Stamp) lastSeen;

    public DatetimeSyncService(
        IDatetimeParams datetimeParams, IDatetimeStorage datetimeStorage, IDatetimeSyncParams syncParams, TimeProvider? device = null)
        : base(datetimeParams, datetimeStorage, device)
    {
        SyncParams = syncParams;
        lastSeen = (Device.GetUtcNow(), Device.GetTimestamp());
        focus = Host.Current.IsFocused.Skip(1).Subscribe(ChangeFocus);
    }

    public event Action? Synchronized, Synchronizing, SynchronizingError;

    public IDatetimeSyncParams SyncParams { get; }
    public bool IsSynchronizing => cancellation != null;
    public bool IsSynchronized { get; private set; }
    public TimeSpan SyncOffset => Storage.ReadOffset(OffsetSyncKey, SyncParams.SaveOffsetSync);

    protected override TimeSpan Shift => base.Shift + SyncOffset;

    public Task Initialize() => SyncParams.AutoSync
        ? SyncDatetime().WaitMax(TimeSpan.FromSeconds(SyncParams.SyncAwaitTime))
        : Task.CompletedTask;

    /// Whoever asks while an answer is on its way waits for the same one.
    public Task SyncDatetime() => syncTask.IsCompleted ? syncTask = Synchronize() : syncTask;

    public void SetOffsetSync(TimeSpan offsetSync) => Storage.WriteOffset(OffsetSyncKey, offsetSync);

    public void Dispose()
    {
        focus.Dispose();
        Cancel();
    }

    private void ChangeFocus(bool isFocused)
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
        NoticeStepBack();
        cancellation = new CancellationTokenSource();
        var token = cancellation.Token;
        Synchronizing?.Invoke();
        try
        {
            while (!await Attempt(token))
                if (!await WaitForRetry(token)) return;
        }
        catch (Exception) when (token.IsCancellationRequested) { DevLog.Log(Tag, "Synchronizing datetime was canceled"); }
    }

    /// Returns false if the wait was cancelled.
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

    /// Whether it is over. An answer that is not the time will be no better in five seconds, anything else may be.
    private async Task<bool> Attempt(CancellationToken token)
    {
        try
        {
            SetOffsetSync(await MeasureOffset(token));
            DevLog.LogFormat(LogLevel.Info, Tag, "Synchronized: Now - {0}; NowOffset - {1}", Now, NowOffset);
            cancellation = null;
            IsSynchronized = true;
            Synchronized?.Invoke();
            return true;
        }
        catch (FormatException error)
        {
            DevLog.LogException(error);
            cancellation = null;
            SynchronizingError?.Invoke();
            return true;
        }
        catch (Exception error) when (!token.IsCancellationRequested)
        {
            DevLog.LogFormat(LogLevel.Info, Tag, Trouble + "{0}; repeat after: {1}s", error.Message, SyncParams.SyncRepeatInterval);
            SynchronizingError?.Invoke();
            return false;
        }
    }

    /// The server's time minus the device's, as if the answer had been written halfway between question and arrival.
    private async Task<TimeSpan> MeasureOffset(CancellationToken token)
    {
        if (SyncParams.SyncUrl.Length == 0) return TimeSpan.Zero;
        var asked = Device.GetTimestamp();
        var answer = await Host.Current.Web.Get(SyncParams.SyncUrl, SyncParams.SyncTimeout, token);
        token.ThrowIfCancellationRequested();
        if (!answer.IsOk) throw new InvalidOperationException(answer.Problem);
        var timestamp = (long?)JObject.Parse(answer.Text)["timestamp"] ?? throw new FormatException(Trouble + "timestamp not found");
        return DateTimeOffset.FromUnixTimeSeconds(timestamp) + Device.GetElapsedTime(asked) / 2 - Device.GetUtcNow();
    }

    // Only a step back is a sure sign: while the machine sleeps, its clock runs ahead of what we count.
    private void NoticeStepBack()
    {
        var (time, stamp) = (Device.GetUtcNow(), Device.GetTimestamp());
        var back = lastSeen.Time + Device.GetElapsedTime(lastSeen.Stamp, stamp) - time;
        if (back > TimeSpan.FromMinutes(1)) Host.Current.Log.Warning($"The clock of this device was set back by {back:d\\.hh\\:mm\\:ss}.");
        lastSeen = (time, stamp);
    }
}
