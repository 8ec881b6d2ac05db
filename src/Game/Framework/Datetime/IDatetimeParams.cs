namespace Skirmish.Framework.Datetime;

public interface IDatetimeParams
{
    /// Whether the shift that developers gave the clock outlives the run.
    bool SaveOffset { get; }
}

public sealed record DatetimeParams(bool SaveOffset) : IDatetimeParams
{
    public static DatetimeParams Default { get; } = new(SaveOffset: true);
}
