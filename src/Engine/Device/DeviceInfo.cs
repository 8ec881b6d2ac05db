using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Raylib_cs;

namespace Skirmish.Engine.Device;

/// <summary>Hardware, operating system and locale information for support, analytics and accounts.</summary>
public sealed class DeviceInfo
{
    private readonly string? userFolder;

    internal DeviceInfo(string? userFolder) => this.userFolder = userFolder;

    /// <summary>Identifies this OS user on this machine. Stable across reinstalls.</summary>
    public string Id => field ??= PlatformInfo.MachineId() is { } machine
        ? Hash($"{machine} {Environment.UserName}") : LoadOrCreateId();

    public string CpuName => field ??= PlatformInfo.CpuName() ?? RuntimeInformation.ProcessArchitecture.ToString();

    /// <summary>The GPU name; empty until the window is open.</summary>
    public string GpuName => field is { Length: > 0 } ? field : field = PlatformInfo.GpuName();

    public long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    public string Platform => RuntimeInformation.OSDescription;

    /// <summary>Whether any network adapter is connected. It does not prove internet access.</summary>
    public bool IsNetworkAvailable => NetworkInterface.GetIsNetworkAvailable();

    public CultureInfo Language => OrEnglish(CultureInfo.CurrentUICulture);

    /// <summary>Opens a URL or folder in its default application. Returns false on failure or without a window.</summary>
    public bool Open(string addressOrFolder)
    {
        var isAddress = Uri.TryCreate(addressOrFolder, UriKind.Absolute, out var address)
            && address.Scheme is "https" or "http" or "mailto";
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

    // Fallback for platforms without a machine id: a random id stored in the user folder.
    private string LoadOrCreateId()
    {
        var newId = Guid.NewGuid().ToString("N");
        if (userFolder == null) return newId;
        var file = Path.Combine(userFolder, "device-id");
        try
        {
            if (File.Exists(file)) return File.ReadAllText(file);
            Directory.CreateDirectory(userFolder);
            File.WriteAllText(file, newId);
        }
        catch (Exception error) { Host.Current.Log.Exception(error, "Storing the device id"); }
        return newId;
    }
}
