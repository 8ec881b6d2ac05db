namespace Skirmish.Storage.Repositories;

/// Moments as they are stored: whole seconds since the beginning of 1970, on the clock that the time was read from.
public static class DatetimeExtensions
{
    public static long ToTimestamp(this DateTime dateTime) => (dateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    public static DateTime FromTimestamp(this long timestamp) => DateTime.UnixEpoch.AddSeconds(timestamp);
}
