namespace Skirmish.Engine.Device;

/// <summary>Locates the per-user data folder.</summary>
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
}
