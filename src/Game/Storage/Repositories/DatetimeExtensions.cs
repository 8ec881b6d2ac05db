namespace Skirmish.Storage.Repositories;

/// <summary>Converts between DateTime and stored timestamps: whole seconds since 1970, without time zone conversion.</summary>
public static class DatetimeExtensions
{
    public static long ToTimestamp(this DateTime dateTime) =>
        (dateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    public static DateTime FromTimestamp(this long timestamp) => DateTime.UnixEpoch.AddSeconds(timestamp);
}
