using Newtonsoft.Json;
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// What differs from one installation to the next. An empty address switches off what would use it.
public sealed record GameSettings
{
    private static readonly HostLocal<GameSettings> current = new(Read);

    /// Those of the settings file, unless somebody decides otherwise.
    public static GameSettings Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    /// The name under which the publisher's services know the game.
    public string AppKey { get; init; } = "qelvart";

    /// Answers with the time, as {"timestamp": seconds}.
    public string TimeUrl { get; init; } = "";

    /// Answers anything at all while there is a connection.
    public string ProbeUrl { get; init; } = "";

    /// Begins all addresses of the publisher's configurations.
    public string ConfigUrl { get; init; } = "";

    public string StoreUrl { get; init; } = "";
    public string SupportUrl { get; init; } = "";
    public string PrivacyPolicyUrl { get; init; } = "";

    /// The level with which the game begins.
    public string Level { get; init; } = "level";

    /// Opens the developers' tools.
    public bool IsDebugUser { get; init; }

    /// Without them, every advertisement counts as watched at once.
    public bool ShowAds { get; init; } = true;

    /// Writes what happens in the game to a file in the player's folder.
    public bool TrackEvents { get; init; }

    private static GameSettings Read()
    {
        var settings = new GameSettings();
        ContentReader.Read("settings.json", text => JsonConvert.PopulateObject(text, settings));
        return settings;
    }
}
