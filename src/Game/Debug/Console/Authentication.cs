/*
 * Keeps the console's password encrypted in a JSON file in the user folder and checks entries
 * against it. Save writes the encrypted password together with the secret and salt that Try later
 * needs to decrypt it. Try reads the file again on each call, so a newly saved password counts at
 * once.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Skirmish.Engine.Device;

namespace Skirmish.Debug.Console;

/// <summary>Checks the console's password against the user's settings. Without them, no password is right.</summary>
public static class Authentication
{
    public const string SettingsFile = "console.json";

    public static bool Try(string password)
    {
        var folder = Host.Current.Options.UserFolder;
        if (folder == null || !File.Exists(Path.Combine(folder, SettingsFile))) return false;
        var settings = JsonConvert.DeserializeObject<Settings>(File.ReadAllText(Path.Combine(folder, SettingsFile)));
        // Catches a JSON null and an empty password before Crypto, which throws on empty cipher
        // text.
        if (settings is not { Password.Length: > 0 }) return false;
        var expected = Crypto.DecryptStringAES(settings.Password, settings.SharedSecret, settings.Salt);
        // The comparison takes the same time wherever the first difference lies.
        return expected.Length > 0
            && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(password));
    }

    /// <summary>Stores the password with a new secret and salt in the user folder.</summary>
    public static void Save(string folder, string password)
    {
        // Counts hex characters, not bytes.
        const int length = 13;
        var (secret, salt) = (RandomNumberGenerator.GetHexString(length, lowercase: true),
            RandomNumberGenerator.GetHexString(length, lowercase: true));
        // Comes first because WriteAllText creates no missing folder.
        UserFolder.Create(folder);
        File.WriteAllText(Path.Combine(folder, SettingsFile), JsonConvert.SerializeObject(
            new Settings(Crypto.EncryptStringAES(password, secret, salt), secret, salt), Formatting.Indented));
    }

    /// <param name="Password">Encrypted; see <see cref="Crypto"/>.</param>
    private sealed record Settings(
        [property: JsonProperty("password")] string Password,
        [property: JsonProperty("sharedSecret")] string SharedSecret,
        [property: JsonProperty("salt")] string Salt);
}
