/*
 * Gives tests a time that stands still until SetOffset moves it; a new offset replaces the last
 * one, never adding up.
 */
using Skirmish.Framework.Datetime;

namespace Skirmish.Game.Tests.LiveOps;

internal sealed class FixedClock(DateTime now) : IDatetimeService
{
    public TimeSpan Offset { get; private set; }
    public DateTime Now => now + Offset;
    public DateTimeOffset NowOffset => new(Now, TimeSpan.Zero);

    public void SetOffset(TimeSpan offset) => Offset = offset;

    public void ResetOffset() => Offset = TimeSpan.Zero;
}
