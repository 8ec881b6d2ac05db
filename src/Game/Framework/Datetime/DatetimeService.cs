namespace Skirmish.Framework.Datetime;

public class DatetimeService(IDatetimeParams datetimeParams, IDatetimeStorage datetimeStorage, TimeProvider? timeProvider = null)
    : IDatetimeService
{
    private const string OffsetKey = "datetime.offset";

    public TimeSpan Offset => Storage.ReadOffset(OffsetKey, datetimeParams.SaveOffset);
    public DateTime Now => DateTime.SpecifyKind(NowOffset.DateTime, DateTimeKind.Local);
    public DateTimeOffset NowOffset => SystemClock.GetLocalNow() + TotalOffset;

    protected TimeProvider SystemClock { get; } = timeProvider ?? TimeProvider.System;
    protected IDatetimeStorage Storage => datetimeStorage;

    /// <summary>The total difference between this clock and the system clock.</summary>
    protected virtual TimeSpan TotalOffset => Offset;

    public void SetOffset(TimeSpan offset) => Storage.WriteOffset(OffsetKey, offset);
    public void ResetOffset() => SetOffset(TimeSpan.Zero);
}
