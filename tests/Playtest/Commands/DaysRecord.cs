using Newtonsoft.Json;

namespace Skirmish.Playtest.Commands;

/// <summary>What <see cref="DaysCommand"/> keeps beside the save, so that the next run continues on the next day.</summary>
internal sealed class DaysRecord
{
    public int Days { get; set; }
    public HashSet<string> News { get; } = [];
    public int BestArenaPlace { get; set; } = int.MaxValue;

    /// <summary>The lost tries for the current level of the auto-battle.</summary>
    public int RoadLosses { get; set; }

    public static DaysRecord Load(string folder) => File.Exists(GetPath(folder))
        ? JsonConvert.DeserializeObject<DaysRecord>(File.ReadAllText(GetPath(folder)))!
        : new();

    public void Store(string folder) => File.WriteAllText(GetPath(folder), JsonConvert.SerializeObject(this));

    private static string GetPath(string folder) => Path.Combine(folder, "days.json");
}
