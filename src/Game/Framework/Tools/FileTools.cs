/*
 * Passes file operations straight to System.IO, whose exceptions reach the caller. Whoever opens a
 * stream or reader must dispose it.
 */
namespace Skirmish.Framework.Tools;

public static class FileTools
{
    /// <summary>
    /// A rooted path2 replaces path1 entirely.
    /// </summary>
    public static string CombinePath(string path1, string path2) => Path.Combine(path1, path2);
    public static bool DirectoryExists(string path) => Directory.Exists(path);
    public static bool FileExists(string path) => File.Exists(path);
    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);
    /// <summary>
    /// A missing file gives a fixed, very early time, not an exception.
    /// </summary>
    public static DateTime GetLastFileWriteTimeUtc(string path) => File.GetLastWriteTimeUtc(path);
    public static TextReader OpenTextFile(string path) => File.OpenText(path);
    public static Stream OpenFile(string path) => File.OpenRead(path);
    /// <summary>
    /// Does nothing if the file is missing, but throws if its directory is.
    /// </summary>
    public static void DeleteFile(string path) => File.Delete(path);
    /// <summary>
    /// Empties an existing file at once; the directory must already exist.
    /// </summary>
    public static Stream CreateOrRewriteFile(string path) => new FileStream(path, FileMode.Create, FileAccess.Write);
}
