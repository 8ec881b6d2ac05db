namespace Skirmish.Engine.Device;

/// <summary>Locates and creates the per-user data folder.</summary>
public static class UserFolder
{
    /// <summary>The program's folder under ~/.local/share, AppData\Local or Application Support. It may not exist yet.</summary>
    public static string Of(string program)
    {
        var parent = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        // Accounts without a home folder save next to the executable.
        return Path.Combine(parent.Length > 0 ? parent : AppContext.BaseDirectory, program);
    }

    /// <summary>
    /// Gives only the current user access to a new folder. Another user could otherwise lock the preferences, and the game would not
    /// start.
    /// </summary>
    public static void Create(string folder)
    {
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return;
        }
        // CreateDirectory applies the mode only to the last folder. A profile's folder is inside that of the default profile.
        if (Path.GetDirectoryName(folder) is { Length: > 0 } parent && !Directory.Exists(parent)) Create(parent);
        Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
