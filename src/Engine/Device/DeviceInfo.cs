using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// The machine that the game runs on, as support, statistics and the player's account want to know it.
public sealed class DeviceInfo
{
    private readonly string? userFolder;

    internal DeviceInfo(string? userFolder) => this.userFolder = userFolder;

    /// Names this player's place on this machine, the same after the game was removed and came back.
    public string Id => field ??= MachineFacts.Id() is { } machine ? Hash($"{machine} {Environment.UserName}") : KeptId();

    public string Processor => field ??= MachineFacts.Processor() ?? RuntimeInformation.ProcessArchitecture.ToString();

    /// Unknown, and empty, until there is a window.
    public string Graphics => field is { Length: > 0 } ? field : field = MachineFacts.Graphics();

    public long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    public string Platform => RuntimeInformation.OSDescription;

    /// How this player writes numbers and dates.
    public CultureInfo Culture => OrEnglish(CultureInfo.CurrentCulture);

    public CultureInfo Language => OrEnglish(CultureInfo.CurrentUICulture);

    /// Shows a web page or a folder in the program that the player uses for it. Without a window nothing opens.
    public bool Open(string addressOrFolder)
    {
        var isAddress = Uri.TryCreate(addressOrFolder, UriKind.Absolute, out var address) && address.Scheme is "https" or "http" or "mailto";
        if (!isAddress && !Directory.Exists(addressOrFolder) || !Raylib.IsWindowReady()) return false;
        try
        {
            Process.Start(new ProcessStartInfo(addressOrFolder) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception error)
        {
            Host.Current.Log.Warning($"{addressOrFolder} cannot be opened: {error.Message}");
            return false;
        }
    }

    private static CultureInfo OrEnglish(CultureInfo culture) =>
        culture.Name.Length > 0 ? culture : CultureInfo.GetCultureInfo("en-US");

    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];

    // Where the machine has no name of its own, a file keeps one.
    private string KeptId()
    {
        var made = Guid.NewGuid().ToString("N");
        if (userFolder == null) return made;
        var file = Path.Combine(userFolder, "device-id");
        try
        {
            if (File.Exists(file)) return File.ReadAllText(file);
            Directory.CreateDirectory(userFolder);
            File.WriteAllText(file, made);
        }
        catch (Exception error) { Host.Current.Log.Exception(error, "Keeping a name for this device"); }
        return made;
    }
}
