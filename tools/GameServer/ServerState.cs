using System.Security.Cryptography;
using System.Text.Json;

namespace Skirmish.GameServer;

/// <summary>Everything that survives a restart of the server.</summary>
internal sealed class ServerState
{
    public string ServerKey { get; set; } = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
    public byte[] AccessKey { get; init; } = RandomNumberGenerator.GetBytes(32);
    public byte[] RefreshKey { get; init; } = RandomNumberGenerator.GetBytes(32);
    public HashSet<string> RevokedTokens { get; init; } = [];

    /// <summary>By id.</summary>
    public Dictionary<string, Player> Players { get; init; } = [];

    public static ServerState Load(string? file) =>
        file != null && File.Exists(file) ? JsonSerializer.Deserialize<ServerState>(File.ReadAllText(file))! : new ServerState();

    public void Save(string? file)
    {
        if (file == null) return;
        var next = $"{file}.next";
        var creation = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        // The file contains keys, and ids that log players in.
        if (!OperatingSystem.IsWindows()) creation.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(next, creation)) JsonSerializer.Serialize(stream, this);
        File.Move(next, file, overwrite: true);
    }
}

internal sealed class Player
{
    public required string Id { get; init; }
    public required string Name { get; set; }
    public string Language { get; set; } = "en";
    public DateTime Created { get; init; } = DateTime.UtcNow;
    public DateTime Updated { get; set; } = DateTime.UtcNow;

    /// <summary>The ways to log in.</summary>
    public List<Login> Logins { get; init; } = [];

    public List<StoredObject> Objects { get; set; } = [];
}

/// <param name="Kind">"device", "google" or "email".</param>
/// <param name="Id">Unique for each kind.</param>
/// <param name="PasswordHash">With its salt; only for "email".</param>
internal sealed record Login(string Kind, string Id, string? PasswordHash = null);

/// <param name="Version">The MD5 hash of the value as it was sent.</param>
internal sealed record StoredObject(
    string Collection, string Key, string Value, string Version, int ReadPermission, int WritePermission, DateTime Created,
    DateTime Updated);
