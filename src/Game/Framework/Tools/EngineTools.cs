namespace Skirmish.Framework.Tools;

/// What kind of build this is, and whether it plays.
public static class EngineTools
{
    public const bool IsEditor = false;
    public const bool IsCloudBuild = true;
    public static bool IsPlayMode => Host.IsRunning;
}
