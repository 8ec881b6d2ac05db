namespace Skirmish.Framework.Datetime;

public interface IDatetimeParams
{
    /// <summary>If true, the debug offset persists between runs.</summary>
    bool SaveOffset { get; }
}

public sealed record DatetimeParams(bool SaveOffset) : IDatetimeParams
{
    public static DatetimeParams Default { get; } = new(SaveOffset: true);
}
