namespace Skirmish.Storage.Repositories;

/// <summary>Converts between DateTime and stored timestamps: whole seconds since 1970, without time zone conversion.</summary>
public static class DatetimeExtensions
{
    private static readonly long firstTime = DateTime.MinValue.ToTimestamp(), lastTime = new DateTime(9000, 1, 1).ToTimestamp();

    public static long ToTimestamp(this DateTime dateTime) =>
        (dateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>A damaged timestamp gives the first or the last time, so that callers can still add years to it.</summary>
    public static DateTime FromTimestamp(this long timestamp) =>
        DateTime.UnixEpoch.AddSeconds(Math.Clamp(timestamp, firstTime, lastTime));

    /// <summary>
    /// Whether a stored start is more than a week ahead. The game's time never runs backward, so the value is damaged, and what
    /// it started counts as over. A smaller difference can come from another time zone.
    /// </summary>
    public static bool IsFarAhead(this long timestamp, long now) => timestamp > now + 7 * 24 * 60 * 60;

    /// <summary>00:00 on the Monday of the same week. Weeks start on Monday in every culture.</summary>
    public static DateTime StartOfWeek(this DateTime dateTime) => dateTime.Date.AddDays(-(((int)dateTime.DayOfWeek + 6) % 7));
}
