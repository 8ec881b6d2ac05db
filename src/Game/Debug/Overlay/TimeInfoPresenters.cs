using System.Globalization;
using Skirmish.Framework.Datetime;

namespace Skirmish.Debug.Overlay;

/// <summary>The clocks as the game sees them.</summary>
public sealed class TimeWithOffsetPresenter(IDatetimeService clock, IDatetimeSyncService syncClock)
    : TimePresenter(clock, syncClock, "time")
{
    public override string Id => "time_with_offset";

    protected override TimeSpan Removed => TimeSpan.Zero;
}

/// <summary>The clocks without the developer's shift.</summary>
public sealed class TimeWithoutOffsetPresenter(IDatetimeService clock, IDatetimeSyncService syncClock)
    : TimePresenter(clock, syncClock, "real time")
{
    public override string Id => "time_without_offset";

    protected override TimeSpan Removed => Clock.Offset;
}

public abstract class TimePresenter(IDatetimeService clock, IDatetimeSyncService syncClock, string name) : IDebugInfoPresenter
{
    public abstract string Id { get; }

    protected abstract TimeSpan Removed { get; }

    protected IDatetimeService Clock => clock;

    public IReadOnlyList<DebugInfo> Read() =>
        [Describe($"Server {name}", syncClock.Now), Describe($"Local {name}", clock.Now)];

    private DebugInfo Describe(string label, DateTime time) => new(
        label, (time - Removed).ToString("HH:mm:ss dd.MM.yyyy", CultureInfo.InvariantCulture),
        clock.Offset != Removed ? DebugInfoLevel.Warning : DebugInfoLevel.Normal);
}
