namespace Skirmish.Framework.Tools;

public static class AssetPathUtils
{
    /// The parts of an asset key as one.
    public static string Combine(params string[] parts) => Path.Combine(parts).Replace('\\', '/');
}
