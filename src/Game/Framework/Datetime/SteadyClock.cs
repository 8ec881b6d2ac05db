using Newtonsoft.Json;
using Skirmish.Engine.Device;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Framework.Datetime;

/// <summary>
/// The computer's clock, except that the game's time never runs backward: while that clock shows an earlier time than the game
/// has reached, only the time that passes on it counts. A clock that is ahead cannot be told from an absence.
/// </summary>
public sealed class SteadyClock(IRepositoryService root, ChunkStorageData[] chunks) : TimeProvider
{
    /// <summary>Tests replace it before the game starts.</summary>
    public static readonly HostLocal<TimeProvider> ComputerClock = new(() => System);

    private const string ChunkId = "common_data", ReadingsKey = "datetime.readings";

    /// <summary>
    /// The preference with the readings of the last start or end of the game. Its first element is the
    /// <see cref="progressReading"/> of that time: if the progress now ends with another one, it has been saved or replaced since, and
    /// the preference is outdated.
    /// </summary>
    private const string StartKey = "datetime.start";

    // A corrected clock is not exact, and neither are those of two computers.
    private static readonly TimeSpan maxDeviation = TimeSpan.FromHours(1);

    // While the clock is behind, a longer step can be its correction. If that counted as an absence, everything that the player
    // has bought for a limited time could end. A shorter limit would delay daily rewards.
    private static readonly TimeSpan maxStep = TimeSpan.FromDays(1);

    private readonly TimeProvider computerClock = ComputerClock.Value;
    private readonly IRepositoryService repository = root.Inner(ChunkId).Inner("datetime_offset_data").Build();

    // The current reading is last. Those before it are from before the clock was set back, the latest first. Time is counted from
    // the nearest earlier one, because the correction of a clock is no absence. Computers that share a cloud save share the list.
    private List<Reading> readings = [];

    /// <summary>The last reading in the progress.</summary>
    private Reading progressReading;

    private bool isStarting = true;

    public override TimeZoneInfo LocalTimeZone => computerClock.LocalTimeZone;
    public override long TimestampFrequency => computerClock.TimestampFrequency;

    private static Preferences Preferences => Host.Current.Preferences;

    public override long GetTimestamp() => computerClock.GetTimestamp();

    public override DateTimeOffset GetUtcNow() => Advance(computerClock.GetUtcNow());

    /// <summary>
    /// Loads the stored clock readings, so that the time continues from the last run. From now on, the time is saved with
    /// every change of the progress, so that both survive if the process is killed.
    /// </summary>
    public void Initialize()
    {
        readings = repository.Load<List<Reading>>(ReadingsKey) ?? [];
        progressReading = readings.LastOrDefault();
        if (LoadStart() is [var first, .. var start] && first == progressReading) readings = start;
        // A damaged timestamp near DateTime.MaxValue would overflow.
        readings.RemoveAll(reading => reading.Time.Year >= 9000);
        // Older versions stored no time.
        if (Preferences.WriteTime is { } time && time > readings.LastOrDefault().Clock) Advance(time);

        Save();
        Host.Current.Quitting += SaveAlone;
        // Its own chunk also changes with every save of the time.
        foreach (var chunk in chunks.Where(chunk => chunk.Key != ChunkId)) chunk.PropertyChanged += (_, _) => Save();
    }

    /// <summary>
    /// From now on, the time is a part of the progress, which the cloud save contains. It is never changed alone, because that would
    /// count as progress that a cloud save must not replace.
    /// </summary>
    public void SaveWithProgress() => isStarting = false;

    /// <summary>Returns to the computer's clock, even if that is earlier.</summary>
    public void Reset()
    {
        readings.Clear();
        Save();
    }

    private DateTimeOffset Advance(DateTimeOffset clock)
    {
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
        else if (time > last.Time + maxStep) time = last.Time + maxStep;
        readings.Add(new Reading(clock, time));
        return time;
    }

    private void Save()
    {
        if (isStarting)
        {
            SaveAlone();
            return;
        }
        GetUtcNow();
        progressReading = readings[^1];
        repository.Save(ReadingsKey, readings);
    }

    private void SaveAlone()
    {
        GetUtcNow();
        Preferences.SetString(StartKey, JsonConvert.SerializeObject(readings.Prepend(progressReading)));
    }

    private static List<Reading> LoadStart()
    {
        try { return JsonConvert.DeserializeObject<List<Reading>>(Preferences.GetString(StartKey)) ?? []; }
        // An impossible time zone offset causes an ArgumentOutOfRangeException.
        catch (Exception error) when (error is JsonException or ArgumentOutOfRangeException) { return []; }
    }

    /// <summary>Dates are stored as text, so that no damaged number counts as one.</summary>
    /// <param name="Clock">What the computer's clock showed at <paramref name="Time"/>.</param>
    private readonly record struct Reading(
        [property: JsonProperty("clock", Required = Required.Always)] DateTimeOffset Clock,
        [property: JsonProperty("time", Required = Required.Always)] DateTimeOffset Time);
}
