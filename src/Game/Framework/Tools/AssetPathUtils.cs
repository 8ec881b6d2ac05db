namespace Skirmish.Framework.Tools;

public static class AssetPathUtils
{
    /// <summary>Joins the segments of an asset key with forward slashes on every platform.</summary>
    public static string Combine(params string[] parts) => Path.Combine(parts).Replace('\\', '/');
}
