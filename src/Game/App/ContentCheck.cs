using System.Reflection;

namespace Skirmish.App;

/// <summary>Compares the content folder with the list of files that the build has embedded.</summary>
internal static class ContentCheck
{
    /// <summary>Most files have a default, so that their loss would otherwise go unnoticed.</summary>
    public static void LogMissingFiles()
    {
        using var list = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("content.txt")!);
        var files = list.ReadToEnd().Replace('\\', '/').Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        string[] missing = [.. files.Except(Host.Current.Assets.Keys)];
        if (missing.Length > 0)
            Host.Current.Log.Error(
                $"The content folder is incomplete. Install the game again. Missing: {string.Join(", ", missing)}");
    }
}
