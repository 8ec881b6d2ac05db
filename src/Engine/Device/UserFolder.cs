namespace Skirmish.Engine.Device;

/// Where the platform wants a program to keep what belongs to its user.
public static class UserFolder
{
    /// The folder of that program; it need not exist yet. ~/.local/share, AppData\Local and Application Support are its parents.
    public static string Of(string program)
    {
        var parent = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        // An account without a home still gets to play and to save.
        return Path.Combine(parent.Length > 0 ? parent : AppContext.BaseDirectory, program);
    }
}
