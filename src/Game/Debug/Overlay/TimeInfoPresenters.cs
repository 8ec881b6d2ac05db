/*
 * Formats the synchronized clock and the local clock as two lines of text, rewritten in every
 * frame by the base class. The two variants differ only in the label and in the shift they pass to
 * Describe, which subtracts it from both clocks.
 */
using System.Globalization;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Values;

namespace Skirmish.Debug.Overlay;

/// <summary>The clocks as the game sees them.</summary>
public sealed class TimeWithOffsetPresenter(IDatetimeService datetimeService, IDatetimeSyncService datetimeSyncService)
    : TimePresenter(datetimeService, datetimeSyncService)
{
    public override string Id => "time_with_offset";

    protected override string GetText() => Describe("time", TimeSpan.Zero);
}

/// <summary>The clocks without the developer's shift.</summary>
public sealed class TimeWithoutOffsetPresenter(IDatetimeService datetimeService, IDatetimeSyncService datetimeSyncService)
    : TimePresenter(datetimeService, datetimeSyncService)
{
    public override string Id => "time_without_offset";

    protected override string GetText() => Describe("real", Offset);
}

public abstract class TimePresenter(IDatetimeService datetimeService, IDatetimeSyncService datetimeSyncService)
    : UpdatedInfoPresenter
{
    /// <summary>The clock offset that a developer has set.</summary>
    protected TimeSpan Offset => datetimeService.Offset;

    protected string Describe(string name, TimeSpan removed)
    {
        return $"Server {name}: {Format(datetimeSyncService.Now)}\nLocal {name}: {Format(datetimeService.Now)}";

        string Format(DateTime time)
        {
            var text = (time - removed).ToString("HH:mm:ss dd.MM.yyyy", CultureInfo.InvariantCulture);
            // The warning colour marks times that still contain a shift. With an offset of 2 hours
            // and a clock at 15:00, the "time" part shows 15:00 in that colour, and the "real"
            // part shows 13:00 plain because it removed the same 2 hours.
            return Offset == removed ? text : text.Colored(DebugColors.Warning);
        }
    }
}
