namespace Skirmish.Game.Tests.Framework;

/// <summary>A computer's clock in UTC that stands still unless the test moves it.</summary>
internal sealed class FakeTimeProvider(DateTimeOffset time) : TimeProvider
{
    private long timestamp;

    public DateTimeOffset Time = time;

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    public override DateTimeOffset GetUtcNow() => Time;
    public override long GetTimestamp() => timestamp;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Advance(double seconds)
    {
        Time = Time.AddSeconds(seconds);
        timestamp += TimeSpan.FromSeconds(seconds).Ticks;
    }
}
