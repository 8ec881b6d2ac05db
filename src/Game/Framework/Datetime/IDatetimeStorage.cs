namespace Skirmish.Framework.Datetime;

/// <summary>Stores clock offsets by key.</summary>
public interface IDatetimeStorage
{
    /// <summary>
    /// Returns the persisted value (whole seconds) if <paramref name="saveOffset"/> is true, otherwise this run's value.
    /// </summary>
    TimeSpan ReadOffset(string key, bool saveOffset);

    void WriteOffset(string key, TimeSpan offset);
}
