namespace Skirmish.Framework.Datetime;

public class DatetimeService(IDatetimeParams datetimeParams, IDatetimeStorage datetimeStorage, TimeProvider? timeProvider = null)
    : IDatetimeService
{
    private const string OffsetKey = "datetime.offset";

    public TimeSpan Offset => Storage.ReadOffset(OffsetKey, datetimeParams.SaveOffset);
    public DateTime Now => GetDateTimeNow();
    public DateTimeOffset NowOffset => GetDateTimeOffsetNow();

    protected TimeProvider SystemClock { get; } = timeProvider ?? TimeProvider.System;
    protected IDatetimeStorage Storage => datetimeStorage;

    public void SetOffset(TimeSpan offset) => Storage.WriteOffset(OffsetKey, offset);
    public void ResetOffset() => SetOffset(TimeSpan.Zero);

    protected virtual DateTime GetDateTimeNow() => DateTime.SpecifyKind(GetDateTimeOffsetNow().DateTime, DateTimeKind.Local);
    protected virtual DateTimeOffset GetDateTimeOffsetNow() => SystemClock.GetLocalNow() + Offset;
}
