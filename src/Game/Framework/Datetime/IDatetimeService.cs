namespace Skirmish.Framework.Datetime;

/// The game's clock: the device's own, and the shift that developers may give it. Whatever has a time asks here.
public interface IDatetimeService
{
    TimeSpan Offset { get; }
    DateTime Now { get; }
    DateTimeOffset NowOffset { get; }
    void SetOffset(TimeSpan offset);
    void ResetOffset();
}
