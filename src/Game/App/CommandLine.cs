/*
 * Reads the program's arguments into an immutable record. Parse takes the first option, parses the
 * rest recursively and then sets its own value on that result, so the first of two equal options
 * wins: --level A --level B gives A. Parse does not know the installation, so the caller has to
 * pass its result to CheckAccess before using developer options. GetServer then decides about the
 * server, and a chosen level rules one out even if --server is given.
 */
using Skirmish.Publisher;

namespace Skirmish.App;

public sealed record CommandLine(string? Level = null, bool IsDeveloper = false, bool IsHelp = false)
{
    /// <summary>
    /// The key comes from this environment variable only, as Parse has no option for it.
    /// </summary>
    public const string ServerKeyVariable = "SKIRMISH_SERVER_KEY";

    /// <summary>
    /// The empty first line is needed because GetUsage appends this text directly to the line of
    /// its last common option.
    /// </summary>
    private const string DeveloperUsage = """

          --developer            enables the developer tools, and lets you choose how payments end
          --console-password     asks for a new password of the developers' console, and stores it for this profile
        """;

    /// <summary>
    /// Restricted by CheckAccess in the same way as IsDeveloper, even when it is given alone.
    /// </summary>
    public bool IsSettingPassword { get; init; }
    /// <summary>
    /// Set with or without an address, which distinguishes a bare --server from no option at all,
    /// as Server is null in both cases.
    /// </summary>
    public bool UsesServer { get; init; }

    /// <summary>Null for a configured server.</summary>
    public Uri? Server { get; init; }

    /// <summary>
    /// Null without the option, otherwise a name that has passed CheckName.
    /// </summary>
    public string? Profile { get; init; }
    /// <summary>
    /// Empty without the option. CheckName rejects an empty name, so the two cases cannot be
    /// confused.
    /// </summary>
    public string PlatformUser { get; init; } = "";

    public static string GetUsage(bool allowsDevelopers) => $"""
        Usage: Skirmish [OPTIONS]

          --level NAME           starts in the level content/levels/NAME.json
          --server [ADDRESS]     keeps the progress on this game server, or on a configured one; {ServerKeyVariable}
                                 contains its key
          --profile NAME         plays with the progress and settings of another profile
          --platform-user NAME   simulates a platform account for a game server of your own{(allowsDevelopers ? DeveloperUsage : "")}
          --help                 prints this text
        """;

    /// <exception cref="FormatException">An argument is unknown or lacks its value.</exception>
    public static CommandLine Parse(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new CommandLine(),
        ["--help" or "-h", .. var rest] => Parse(rest) with { IsHelp = true },
        ["--developer", .. var rest] => Parse(rest) with { IsDeveloper = true },
        ["--console-password", .. var rest] => Parse(rest) with { IsSettingPassword = true },
        ["--level", var level and not ['-', ..], .. var rest] => Parse(rest) with { Level = level },
        ["--level", ..] => throw new FormatException("--level needs the name of a level."),
        ["--server", var address and not ['-', ..], .. var rest] =>
            Parse(rest) with { UsesServer = true, Server = ParseServer(address) },
        ["--server", .. var rest] => Parse(rest) with { UsesServer = true },
        ["--profile", var name, .. var rest] => Parse(rest) with { Profile = CheckName("--profile", name) },
        ["--platform-user", var name, .. var rest] => Parse(rest) with { PlatformUser = CheckName("--platform-user", name) },
        ["--profile" or "--platform-user"] => throw new FormatException($"{arguments[0]} needs a name."),
        [var unknown, ..] => throw new FormatException($"Unknown argument: {unknown}"),
    };

    /// <exception cref="FormatException">An option is for developers, and this installation allows none.</exception>
    public void CheckAccess(bool allowsDevelopers)
    {
        // And binds more tightly than or: the check passes if developers are allowed or if neither
        // developer option is present. If both are present, the message names --developer.
        if (allowsDevelopers || !IsDeveloper && !IsSettingPassword) return;
        throw new FormatException(
            $"{(IsDeveloper ? "--developer" : "--console-password")} needs \"isDebugUser\": true in content/settings.json.");
    }

    /// <summary>Null if the game uses no server. The arguments replace the settings.</summary>
    /// <param name="settings">The settings of the installation.</param>
    /// <param name="key">Replaces the configured key, unless empty.</param>
    public GameServerSettings? GetServer(GameSettings settings, string key) =>
        Level == null && (UsesServer || settings.UseGameServer) ? new GameServerSettings(Server, key) : null;

    /// <summary>
    /// Accepts team-2 but rejects an empty name, a/b and -team. The ban on a leading dash also
    /// stops --profile --help from taking the next option as the name.
    /// </summary>
    private static string CheckName(string option, string name) =>
        name.Length > 0 && name[0] != '-' && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_')
            ? name : throw new FormatException($"{option} needs a name of letters, digits, - and _.");

    /// <summary>
    /// Accepts only a scheme and a host with an optional port. Uri gives a bare host the path /, so
    /// that passes, while a path such as /game, a query, a user name or a fragment does not.
    /// IsSecure is asked last, when the address is known to be valid.
    /// </summary>
    private static Uri ParseServer(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var server) && server is { PathAndQuery: "/", UserInfo: "", Fragment: "" }
            && GameServerSettings.IsSecure(server)
            ? server : throw new FormatException(
                "--server needs an address like https://example.com. Only this computer can use http.");
}
