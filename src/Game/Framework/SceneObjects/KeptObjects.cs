namespace Skirmish.Framework.SceneObjects;

public static class KeptObjects
{
    /// Lets the object outlive its scene, up to the end or a restart of the game.
    public static void KeepAcrossSceneLoads(this SceneObject sceneObject) =>
        Host.Current.Scenes.Kept.Add(sceneObject, keepWorld: true);
}
