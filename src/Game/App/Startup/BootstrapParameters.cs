namespace Skirmish.App.Startup;

public static class BootstrapParameters
{
    /// <summary>The first scene, whose scope builds the service container.</summary>
    public const string ROOT_SCENE_NAME = "Root";

    public static string LaunchedSceneName => ROOT_SCENE_NAME;
}
