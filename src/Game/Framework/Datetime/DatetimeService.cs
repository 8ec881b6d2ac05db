namespace Skirmish.Framework.Datetime;

public class DatetimeService(IDatetimeParams datetimeParams, IDatetimeStorage datetimeStorage, TimeProvider? device = null)
    : IDatetimeService
{
    private const string OffsetKey = "datetime.offset";

    public TimeSpan Offset => Storage.ReadOffset(OffsetKey, datetimeParams.SaveOffset);
    public DateTime Now => DateTime.SpecifyKind(NowOffset.DateTime, DateTimeKind.Local);
    public DateTimeOffset NowOffset => Device.GetLocalNow() + Shift;

    protected TimeProvider Device { get; } = device ?? TimeProvider.System;
    protected IDatetimeStorage Storage => datetimeStorage;

    /// By how much this clock differs from the device's.
    protected virtual TimeSpan Shift => Offset;

    public void SetOffset(TimeSpan offset) => Storage.WriteOffset(OffsetKey, offset);
    public void ResetOffset() => SetOffset(TimeSpan.Zero);
}
