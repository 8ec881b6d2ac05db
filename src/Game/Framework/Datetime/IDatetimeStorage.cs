namespace Skirmish.Framework.Datetime;

/// <summary>Stores clock offsets by key.</summary>
public interface IDatetimeStorage
{
    /// <summary>
    /// Returns the persisted value (whole seconds) if <paramref name="saveOffset"/> is true, otherwise this run's value.
    /// </summary>
    TimeSpan ReadOffset(string key, bool saveOffset);

    /// <summary>
    /// If <paramref name="saveOffset"/> is false, an already persisted value stays, because its change would count as progress that
    /// a cloud save must not replace.
    /// </summary>
    void WriteOffset(string key, TimeSpan offset, bool saveOffset = true);
}
