using Skirmish.Storage.Repositories;

namespace Skirmish.Arena;

/// <summary>The arena's timestamps. They are those of the whole save.</summary>
public static class ArenaDateTimeExtensions
{
    public static long ToTimestamp(this DateTime dateTime) => DatetimeExtensions.ToTimestamp(dateTime);
    public static DateTime FromTimestamp(this long timestamp) => DatetimeExtensions.FromTimestamp(timestamp);
}
