namespace Skirmish.Framework.Datetime;

/// Remembers by how much clocks are shifted.
public interface IDatetimeStorage
{
    /// The value of this run, or with `saveOffset` the stored one, which has whole seconds.
    TimeSpan ReadOffset(string key, bool saveOffset);

    void WriteOffset(string key, TimeSpan offset);
}
