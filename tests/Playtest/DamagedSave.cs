using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.App;
using Skirmish.Framework.Startup;
using Skirmish.Ui.Screens;

namespace Skirmish.Playtest;

/// <summary>
/// Starts the game with damaged values in its save, and compares the resulting progress with that of the intact save.
/// </summary>
public sealed class DamagedSave
{
    private const string ChunkPrefix = "tarn.storage.", FileName = "preferences.json", BackupName = "preferences.previous.json";
    private const int FramesAfterStart = 60;

    // Any value of the developers' clock shift is possible, and it changes everything.
    private const string ClockShift = "datetime_offset_data";

    // Statistics, and what changes with time.
    private static readonly Regex ignoredPaths = new(
        "analytics|analitics|prev_|datetime_offset|notification|Bot|fight_list|last_update|/members/(?!Player)|/enemies/");

    // A plausible value, or a lost one, also changes what depends on it, but never these.
    private static readonly Regex independentPaths = new(
        "^/user_data/user/(?!selected)|^/user_data/user_profile|^/rewards_data|^/in_app_data|/subscriptions/");

    private static readonly JsonSerializerSettings keepDatesAsText = new() { DateParseHandling = DateParseHandling.None };

    private readonly SortedSet<string> unread = [];
    private readonly JObject save;
    private readonly Dictionary<string, string> progress;

    /// <param name="file">The preferences file of a save. It is not changed.</param>
    public DamagedSave(string file)
    {
        // The first start can begin a new day, and the next ones pay the rewards of the last day.
        var started = Start(JObject.Parse(File.ReadAllText(file)), null);
        do
        {
            save = started.Save;
            progress = GetProgress(save);
            started = Start(save, save);
            if (started.Error != null) throw new InvalidDataException($"The intact save does not start: {started.Error}");
        }
        while (GetProgress(started.Save).Except(progress).Any());
    }

    public static IReadOnlyList<(string Name, Action<JToken> Apply)> Damages { get; } =
    [
        ("text", value => value.Replace("Damaged")),
        ("-1", value => value.Replace(-1)),
        ("0", value => value.Replace(0)),
        ("2147483647", value => value.Replace(int.MaxValue)),
        ("NaN", value => value.Replace(double.NaN)),
        ("null", value => value.Replace(JValue.CreateNull())),
        ("list", value => value.Replace(new JArray(new JObject()))),
        ("object", value => value.Replace(new JObject())),
        ("null in the list", value => (value as JArray)?.Add(JValue.CreateNull())),
        ("repetition in the list", value => (value as JArray)?.Add(value.First?.DeepClone() ?? "")),
        ("name", DamageName),
    ];

    /// <summary>The paths of the values that the game has not read during the starts.</summary>
    public IReadOnlyCollection<string> Unread => unread;

    /// <summary>The paths of all values, including lists and objects.</summary>
    public string[] Paths => [.. GetValues(Unpack(save)).Select(GetPath)];

    /// <summary>Returns what is wrong after the start, or null.</summary>
    /// <param name="getDamage">Returns the damage for the value with this index, or null.</param>
    /// <param name="hasBackup">Whether the intact save is the backup file.</param>
    /// <param name="playsOn">Whether a <see cref="LaterSession"/> follows the start.</param>
    public string? Try(Func<int, Action<JToken>?> getDamage, bool hasBackup, bool playsOn = false)
    {
        var chunks = Unpack(save);
        var damagedPaths = new List<string>();
        var recognizable = new List<(string Path, string Parent, JToken Value)>();
        var isRestorable = hasBackup;
        foreach (var (index, value) in GetValues(chunks).Index())
        {
            // An earlier damage can have removed the value.
            if (getDamage(index) is not { } damage || value.Root != chunks) continue;
            var (path, parent) = (value.Path, GetDamagedPath(value));
            damage(value);
            var result = chunks.SelectToken(path);
            // The damage is for lists only.
            if (result == value && value is not JArray) continue;
            if (hasBackup && result != null && IsRecognizable(value, result))
            {
                recognizable.Add((path, parent, result.DeepClone()));
                continue;
            }
            damagedPaths.Add(parent);
            // The won levels are divided between the two numbers again.
            if (parent.EndsWith("/tutorialLevelIndex")) damagedPaths.Add(parent.Replace("tutorialLevelIndex", "levelIndex"));
            isRestorable = false;
        }
        var damaged = (JObject)save.DeepClone();
        foreach (var chunk in chunks.Properties())
            damaged[chunk.Name] = new JObject { ["data"] = chunk.Value }.ToString(Formatting.None);

        var (started, error, _, _) = Start(damaged, hasBackup ? save : null);
        if (error != null) return error;
        var startedChunks = Unpack(started);
        var after = GetProgress(started);
        // The game reads some values only when it needs them.
        foreach (var (path, parent, value) in recognizable)
        {
            if (startedChunks.SelectToken(path) is not { } current || $"{current}" != $"{value}") continue;
            damagedPaths.Add(parent);
            lock (unread) unread.Add(parent);
        }
        string[] changes =
        [
            .. from entry in progress
               let value = after.GetValueOrDefault(entry.Key)
               where IsLost(entry.Value, value) && !damagedPaths.Exists(entry.Key.StartsWith)
                   && (isRestorable || independentPaths.IsMatch(entry.Key))
               select $"{entry.Key} is {value ?? "missing"} instead of {entry.Value}",
        ];
        if (changes.Length > 0) return string.Join("; ", changes.Take(5));
        return playsOn ? LaterSession.Play(started) : null;
    }

    private static void DamageName(JToken value)
    {
        if (value.Parent is JProperty property) property.Replace(new JProperty($"{property.Name}~", value));
    }

    // A damaged time can make a reward due.
    private static bool IsLost(string before, string? after) => before != after
        && !(double.TryParse(before, CultureInfo.InvariantCulture, out var number)
            && double.TryParse(after, CultureInfo.InvariantCulture, out var newNumber) && newNumber > number);

    /// <summary>Whether the damaged value cannot be another value of the same member.</summary>
    private static bool IsRecognizable(JToken intact, JToken damaged) => (intact.Type, damaged.Type) switch
    {
        (_, JTokenType.Null) => false,
        (JTokenType.Integer or JTokenType.Float, JTokenType.Integer) => false,
        (JTokenType.Integer, JTokenType.Float) => true,
        (JTokenType.Boolean, JTokenType.Integer or JTokenType.Float) => false,
        (JTokenType.String, not (JTokenType.Array or JTokenType.Object)) => false,
        var (before, after) => before != after || before == JTokenType.Float,
    };

    /// <summary>Starts the game, and returns the save after its end.</summary>
    public static Result Start(JObject save, JObject? backup)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var file = Path.Combine(folder.FullName, FileName);
            File.WriteAllText(file, save.ToString());
            if (backup != null) File.WriteAllText(Path.Combine(folder.FullName, BackupName), backup.ToString());
            var errors = new List<string>();
            var (error, warning) = Start(folder.FullName, errors);
            return new Result(JObject.Parse(File.ReadAllText(file)), error, warning, errors);
        }
        finally { folder.Delete(recursive: true); }
    }

    private static (string? Error, string? Warning) Start(string folder, List<string> loggedErrors)
    {
        using var host = new Host(Skirmish.Program.Options with
        {
            Seed = 1,
            UserFolder = folder,
            Start = host =>
            {
                host.Log.PrintToConsole = false;
                host.Log.Written += entry =>
                {
                    if (entry.Level is not (LogLevel.Log or LogLevel.Warning)) loggedErrors.Add(entry.Text);
                };
                Skirmish.Program.Options.Start!(host);
            },
        });
        host.Run(() => Frames.Until(
            () => host.Scenes.Find<BaseLayout>() != null || host.Scenes.Find<StartupErrors>() != null));
        host.Step(FramesAfterStart);
        return (host.Scenes.Find<StartupErrors>()?.reasonText.Text, host.Scenes.Find<ProgressWarning>()?.messageLabel.Text);
    }

    /// <summary>Returns the content of each chunk by the name of its preference.</summary>
    private static JObject Unpack(JObject save) => new(
        from preference in save.Properties()
        where preference.Name.StartsWith(ChunkPrefix) && !preference.Name.Contains(".damaged")
        let chunk = JsonConvert.DeserializeObject<JObject>((string)preference.Value!, keepDatesAsText)!
        where chunk.ContainsKey("data")
        select new JProperty(preference.Name, chunk["data"]));

    private static JToken[] GetValues(JObject chunks) =>
        [
            .. chunks.Descendants().Where(value => value is not JProperty && value.Parent!.Parent != chunks
                && !value.Path.Contains(ClockShift)),
        ];

    private static Dictionary<string, string> GetProgress(JObject save) => (
            from value in Unpack(save).Descendants().OfType<JValue>()
            let path = GetPath(value)
            where !ignoredPaths.IsMatch(path)
            group value by path)
        .ToDictionary(group => group.Key, group => group.First().ToString(Formatting.None));

    /// <summary>The part of the progress that the damage may change.</summary>
    private static string GetDamagedPath(JToken value) => value.Parent switch
    {
        // A periodic reward without its end counts as ended.
        JProperty { Name: "id" or "key" or "endTime" } property => GetPath(property.Parent!),
        JArray list when GetId(value) == null => GetPath(list),
        _ => GetPath(value),
    };

    /// <summary>The index of a list's element is its id, if it has one.</summary>
    private static string GetPath(JToken value) => value.Parent switch
    {
        null => "",
        JProperty property => $"{GetPath(property.Parent!)}/{property.Name.Replace(ChunkPrefix, "")}",
        JArray list => $"{GetPath(list)}/{GetId(value) ?? $"{list.IndexOf(value)}"}",
        var parent => GetPath(parent),
    };

    private static string? GetId(JToken value) => ((value as JObject)?["id"] ?? (value as JObject)?["key"])?.ToString();

    /// <param name="Error">The reason on the error card, if the game could not start.</param>
    /// <param name="Warning">What the player was told about the save.</param>
    /// <param name="LoggedErrors">Includes the reports of damaged values.</param>
    public sealed record Result(JObject Save, string? Error, string? Warning, IReadOnlyList<string> LoggedErrors);
}
