namespace Skirmish.Framework.Tools;

/// <summary>Build and run state flags.</summary>
public static class EngineTools
{
    public const bool IsEditor = false;
    public const bool IsCloudBuild = true;
    public static bool IsPlayMode => Host.IsRunning;
}
