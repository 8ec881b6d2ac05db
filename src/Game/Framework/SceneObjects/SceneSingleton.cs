namespace Skirmish.Framework.SceneObjects;

/// <summary>
/// A component of which one instance is used. Further instances destroy themselves; a root object survives scene loads.
/// </summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    private static readonly HostLocal<T?> item = new(() => null);

    /// <summary>Null if the loaded scenes hold none.</summary>
    public static T? Instance =>
        item.Value.IsAlive() ? item.Value : item.Value = Host.Current.Scenes.Find<T>(includeInactive: true);

    protected override void OnCreated()
    {
        if (Instance != null && Instance != this) Object.Destroy();
        else if (Object.Parent == null) Object.KeepAcrossSceneLoads();
    }
}
