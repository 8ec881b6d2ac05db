/*
 * Keeps the players' accounts: logging in, linking and unlinking log-ins, changing profiles and
 * describing users as JSON. ReadLogin turns a request body into a Login and refuses malformed
 * input before any account is touched; FindOwner and IsTaken then search all players in the shared
 * ServerState. There is no index and no lock here, so the caller must hold the lock on the state.
 * Errors leave as Refusal exceptions.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Skirmish.GameServer;

internal sealed partial class Accounts(ServerState state)
{
    /// <summary>
    /// None of these is stored beside a password hash, so changing one makes every stored password
    /// fail. A stored hash is the Base64 text of 16 + 32 = 48 bytes, which is 64 characters.
    /// </summary>
    private const int HashIterations = 100_000, SaltBytes = 16, HashBytes = 32;
    private const int MinAddressBytes = 10, MaxAddressBytes = 255, MinPasswordBytes = 8;

    /// <summary>
    /// Finds the account by kind and id, and creates one only if there is none and create is true.
    /// The name matters only for a new account.
    /// </summary>
    public Player LogIn(string kind, JsonObject body, bool create, string? name, out bool isNew)
    {
        var login = ReadLogin(kind, body);
        var player = FindOwner(login);
        isNew = player == null;
        if (player != null)
        {
            // ReadLogin has hashed the sent password with a new salt, so that hash cannot be
            // compared; CheckPassword hashes again with the stored salt. Link keeps at most one
            // email per player, so First finds the one that matched.
            if (kind == "email") CheckPassword(player.Logins.First(existing => existing.Kind == kind), body);
            return player;
        }
        if (!create) throw Refusal.NotFound("There is no such account.");
        if (IsTaken(name)) throw Refusal.Conflict("This name is taken.");
        player = new Player
        {
            Id = Guid.NewGuid().ToString(),
            Name = string.IsNullOrEmpty(name) ? RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyz", 10) : name,
            Logins = [login],
        };
        state.Players.Add(player.Id, player);
        return player;
    }

    /// <summary>An account has any number of devices, but only the last log-in of every other kind.</summary>
    public void Link(Player player, string kind, JsonObject body)
    {
        var login = ReadLogin(kind, body);
        if (FindOwner(login) is { } owner && owner != player) throw Refusal.Conflict("This log-in belongs to another account.");
        // For a device only the same id is removed, which prevents a duplicate when it is linked
        // again. For other kinds the old log-in goes, so linking the same email again also
        // replaces its password hash.
        player.Logins.RemoveAll(existing => kind == "device" ? IsSame(existing, login) : existing.Kind == kind);
        player.Logins.Add(login);
    }

    public static void Unlink(Player player, string kind, JsonObject body)
    {
        var login = ReadLogin(kind, body);
        // The count is tested first, so nothing is removed from an account with a single log-in.
        // RemoveAll returns 0 if the log-in is not linked.
        if (player.Logins.Count < 2 || player.Logins.RemoveAll(existing => IsSame(existing, login)) == 0)
            throw Refusal.Forbidden("This log-in is not linked, or it is the last one.");
    }

    public void Update(Player player, JsonObject body)
    {
        // All is true for an empty body too, so both {} and {"username": null} are refused.
        if (body.All(member => member.Value == null)) throw Refusal.Invalid("There is nothing to change.");
        var name = (string?)body["username"] ?? player.Name;
        // Sending the current name again is no conflict, though IsTaken would find the player's
        // own entry.
        if (name != player.Name && IsTaken(name)) throw Refusal.Invalid("This name is taken.");
        player.Name = name;
        player.Language = (string?)body["lang_tag"] ?? player.Language;
        player.Updated = DateTime.UtcNow;
    }

    /// <summary>
    /// A player who matches by id and by name is listed once. Ids and names that match nobody are
    /// skipped without an error.
    /// </summary>
    public JsonObject Find(IEnumerable<string?> ids, IEnumerable<string?> names) => ObjectStore.CreateList("users",
        state.Players.Values.Where(player => ids.Contains(player.Id) || names.Contains(player.Name)).Select(DescribeUser));

    /// <summary>Empty members are left out.</summary>
    public static JsonObject Describe(Player player)
    {
        var account = ObjectStore.CreateList("devices",
            player.Logins.Where(login => login.Kind == "device").Select(login => new JsonObject { ["id"] = login.Id }));
        account["user"] = DescribeUser(player);
        account["wallet"] = "{}";
        if (player.Logins.Find(login => login.Kind == "email") is { } email) account["email"] = email.Id;
        return account;
    }

    private static JsonObject DescribeUser(Player player)
    {
        var user = new JsonObject
        {
            ["id"] = player.Id,
            ["username"] = player.Name,
            ["lang_tag"] = player.Language,
            ["metadata"] = "{}",
            ["create_time"] = ObjectStore.FormatTime(player.Created),
            ["update_time"] = ObjectStore.FormatTime(player.Updated),
        };
        if (player.Logins.Find(login => login.Kind == "google") is { } google) user["google_id"] = google.Id;
        return user;
    }

    private static Login ReadLogin(string kind, JsonObject body)
    {
        switch (kind)
        {
            case "device":
                var device = (string?)body["id"] ?? "";
                return Encoding.UTF8.GetByteCount(device) is >= 10 and <= 128 && !device.Contains(' ')
                    ? new Login(kind, device) : throw Refusal.Invalid("A device id has 10 to 128 bytes and no spaces.");
            // Stands for the one-time code of a real platform.
            case "google":
                // Needs at least one character after the prefix: "dev:anna" gives the id "anna",
                // while "dev:" is refused.
                return (string?)body["token"] is ['d', 'e', 'v', ':', _, ..] code
                    ? new Login(kind, code[4..]) : throw Refusal.Unauthorized("This platform code is not valid.");
            case "email":
                // Missing members become empty texts and are refused here, so the address below
                // cannot be null.
                CheckCredentials((string?)body["email"] ?? "", (string?)body["password"] ?? "");
                var salt = RandomNumberGenerator.GetBytes(SaltBytes);
                return new Login(kind, ((string)body["email"]!).ToLowerInvariant(), HashPassword(salt, body));
            default: throw Refusal.NotFound("There is no such path.");
        }
    }

    private static void CheckCredentials(string address, string password)
    {
        if (Encoding.UTF8.GetByteCount(address) is < MinAddressBytes or > MaxAddressBytes || !AddressFormat().IsMatch(address))
            throw Refusal.Invalid($"An address has {MinAddressBytes} to {MaxAddressBytes} bytes and looks like a@b.c.");
        if (Encoding.UTF8.GetByteCount(password) < MinPasswordBytes)
            throw Refusal.Invalid($"A password has at least {MinPasswordBytes} bytes.");
    }

    private static void CheckPassword(Login login, JsonObject body)
    {
        // HashPassword puts the salt first, so the first 16 bytes give it back. With equal salts,
        // the whole texts are equal only if the hashes are.
        var salt = Convert.FromBase64String(login.PasswordHash!)[..SaltBytes];
        if (HashPassword(salt, body) != login.PasswordHash) throw Refusal.Unauthorized("This password is wrong.");
    }

    private static string HashPassword(byte[] salt, JsonObject body)
    {
        var hash = Rfc2898DeriveBytes.Pbkdf2(
            (string?)body["password"] ?? "", salt, HashIterations, HashAlgorithmName.SHA256, HashBytes);
        return Convert.ToBase64String([.. salt, .. hash]);
    }

    /// <summary>
    /// Leaves out the password hash, whose random salt makes it differ each time; comparing whole
    /// records would never match an email.
    /// </summary>
    private static bool IsSame(Login first, Login second) => (first.Kind, first.Id) == (second.Kind, second.Id);

    private Player? FindOwner(Login login) =>
        state.Players.Values.FirstOrDefault(player => player.Logins.Exists(existing => IsSame(existing, login)));

    /// <summary>
    /// False for null, as every player has a name; a log-in without a name therefore passes and
    /// gets a random one.
    /// </summary>
    private bool IsTaken(string? name) => state.Players.Values.Any(player => player.Name == name);

    [GeneratedRegex(@"^[^\s\p{Cc}]+@[^\s\p{Cc}]+\.[^\s\p{Cc}]+$")]
    private static partial Regex AddressFormat();
}
