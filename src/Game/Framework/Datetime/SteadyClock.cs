using Newtonsoft.Json;
using Skirmish.Storage.Repositories;

namespace Skirmish.Framework.Datetime;

/// <summary>
/// The computer's clock, except that the game's time never runs backward: while that clock shows an earlier time than the game
/// has reached, only the time that passes on it counts. A clock that is ahead cannot be told from an absence.
/// </summary>
public sealed class SteadyClock(IRepositoryService root) : TimeProvider
{
    /// <summary>Tests replace it before the game starts.</summary>
    public static readonly HostLocal<TimeProvider> ComputerClock = new(() => System);

    private const string ReadingsKey = "datetime.readings";

    // Every change of the save is uploaded.
    private const int SecondsBetweenSaves = 60 * 60;

    // A corrected clock is not exact, and neither are those of two computers.
    private static readonly TimeSpan maxDeviation = TimeSpan.FromHours(1);

    private readonly TimeProvider computerClock = ComputerClock.Value;
    private readonly IRepositoryService repository = root.Inner("common_data").Inner("datetime_offset_data").Build();

    // The current reading is last. Those before it are from before the clock was set back, the latest first. Time is counted from
    // the nearest earlier one, because the correction of a clock is no absence. Computers that share a cloud save share the list.
    private List<Reading> readings = [];

    public override TimeZoneInfo LocalTimeZone => computerClock.LocalTimeZone;
    public override long TimestampFrequency => computerClock.TimestampFrequency;

    public override long GetTimestamp() => computerClock.GetTimestamp();

    public override DateTimeOffset GetUtcNow()
    {
        var clock = computerClock.GetUtcNow();
        var last = readings.LastOrDefault(new Reading(clock, clock));
        if (last.Clock - clock > TimeSpan.FromMinutes(1))
            Host.Current.Log.Warning($"The system clock was set back by {last.Clock - clock:d\\.hh\\:mm\\:ss}.");
        var time = last.Time;
        while (readings is [.., var earlier] && earlier.Clock <= clock)
        {
            var counted = earlier.Time + (clock - earlier.Clock);
            // An earlier result means that the clock was not corrected, but has only reached that reading again.
            if (counted >= last.Time - maxDeviation) time = counted;
            readings.RemoveAt(readings.Count - 1);
        }
        if (clock >= last.Time) time = clock;
        else if (time < last.Time) time = last.Time;
        readings.Add(new Reading(clock, time));
        return time;
    }

    /// <summary>Loads the stored clock readings, so that the time continues from the last run.</summary>
    public void Initialize()
    {
        // A damaged timestamp near DateTime.MaxValue would overflow.
        readings = [.. (repository.Load<Reading[]>(ReadingsKey) ?? []).Where(reading => reading.Time.Year < 9000)];
        // Older versions stored no time, but wrote the file when they ended.
        if (readings.Count == 0 && Host.Current.Preferences.WriteTime is { } time) readings.Add(new Reading(time, time));
        Host.Current.Quitting += Save;
        Host.Current.IsFocused.Where(isFocused => !isFocused).Subscribe(_ => Save());
        RealTime.Every(SecondsBetweenSaves).Subscribe(_ => Save());
    }

    /// <summary>Returns to the computer's clock, even if that is earlier.</summary>
    public void Reset()
    {
        readings.Clear();
        Save();
    }

    private void Save()
    {
        GetUtcNow();
        repository.Save(ReadingsKey, readings);
    }

    /// <summary>Dates are stored as text, so that no damaged number counts as one.</summary>
    /// <param name="Clock">What the computer's clock showed at <paramref name="Time"/>.</param>
    private readonly record struct Reading(
        [property: JsonProperty("clock", Required = Required.Always)] DateTimeOffset Clock,
        [property: JsonProperty("time", Required = Required.Always)] DateTimeOffset Time);
}
