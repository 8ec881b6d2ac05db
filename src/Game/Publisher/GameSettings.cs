using Newtonsoft.Json;
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// <summary>Per-installation settings. An empty URL disables the feature that uses it.</summary>
public sealed record GameSettings
{
#if DEBUG
    public const bool IsDebugBuild = true;
#else
    public const bool IsDebugBuild = false;
#endif

    private const string FileName = "settings.json";

    private static readonly HostLocal<GameSettings> current = new(Read);

    private readonly bool? hasDeveloperScreens;

    /// <summary>Loaded from settings.json unless replaced.</summary>
    public static GameSettings Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    /// <summary>The game's id in the publisher's services.</summary>
    public string AppKey { get; init; } = "qelvart";

    /// <summary>Time server; responds with {"timestamp": Unix seconds}.</summary>
    public string TimeUrl { get; init; } = "";

    /// <summary>Connectivity probe; any response counts as online.</summary>
    public string ProbeUrl { get; init; } = "";

    /// <summary>Base URL of the publisher's configuration service, with a trailing slash.</summary>
    public string ConfigUrl { get; init; } = "";

    /// <summary>Whether the game connects to its default game server without <c>--server</c>.</summary>
    public bool UseGameServer { get; init; }

    /// <summary>The game server. Without one there are no accounts and no cloud save.</summary>
    [JsonIgnore] public GameServerSettings? Server { get; init; }

    /// <summary>The name of the simulated platform account; without one the game runs on no platform.</summary>
    [JsonIgnore] public string PlatformUser { get; init; } = "";

    public string StoreUrl { get; init; } = "";
    public string SupportUrl { get; init; } = "";
    public string PrivacyPolicyUrl { get; init; } = "";

    /// <summary>A level to play instead of the campaign, without menus or rewards.</summary>
    public string Level { get; init; } = "";

    /// <summary>True if the profile is a temporary one that may be adjusted to the level being played.</summary>
    [JsonIgnore] public bool HasPracticeProfile { get; init; }

    /// <summary>Enables the developer tools.</summary>
    public bool IsDebugUser { get; init; }

    /// <summary>
    /// Whether the screens for log tags, a clock shift, the game server and the log-in open at each start. By default the same as
    /// <see cref="IsDebugUser"/>.
    /// </summary>
    [JsonIgnore]
    public bool HasDeveloperScreens
    {
        get => hasDeveloperScreens ?? IsDebugUser;
        init => hasDeveloperScreens = value;
    }

    /// <summary>Whether the developers' console opens without a password, as in a Debug build.</summary>
    [JsonIgnore] public bool IsEditor { get; init; } = IsDebugBuild;

    /// <summary>When false, every ad immediately counts as watched.</summary>
    public bool ShowAds { get; init; } = true;

    /// <summary>Frequency cap: no interstitial is available for this long after the start and after any ad.</summary>
    public double InterstitialIntervalSeconds { get; init; }

    /// <summary>When true, the test store accepts every payment without showing its dialog.</summary>
    public bool AutoPay { get; init; }

    /// <summary>Writes analytics events to events.jsonl in the user folder.</summary>
    public bool TrackEvents { get; init; }

    /// <summary>Reads the settings before there is a host. The host reports a damaged file.</summary>
    public static GameSettings ReadFile(string contentFolder)
    {
        var settings = new GameSettings();
        try { JsonConvert.PopulateObject(File.ReadAllText(Path.Combine(contentFolder, FileName)), settings); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException) { }
        return settings;
    }

    private static GameSettings Read()
    {
        var settings = new GameSettings();
        ContentReader.Read(FileName, text => JsonConvert.PopulateObject(text, settings));
        return settings;
    }
}
