namespace Skirmish.Framework.Datetime;

/// <summary>
/// The game clock: the local time of <see cref="SteadyClock"/> plus a debug offset. Timed features use it instead of the system
/// clock.
/// </summary>
public interface IDatetimeService
{
    TimeSpan Offset { get; }
    DateTime Now { get; }
    DateTimeOffset NowOffset { get; }
    void SetOffset(TimeSpan offset);
    void ResetOffset();
}
