namespace Skirmish.Framework.SceneObjects;

public static class SceneObjectExtensions
{
    /// <summary>Keeps the object alive across scene loads, until the game quits or restarts.</summary>
    public static void KeepAcrossSceneLoads(this SceneObject sceneObject) =>
        Host.Current.Scenes.Persistent.Add(sceneObject, keepWorld: true);

    public static T GetOrAddComponent<T>(this SceneObject sceneObject) where T : Component, new() =>
        sceneObject.GetComponent<T>() ?? sceneObject.AddComponent(new T());
}
