namespace Skirmish.Framework.SceneObjects;

public static class KeptObjects
{
    /// Lets the object outlive its scene, up to the end or a restart of the game.
    public static void KeepAcrossSceneLoads(this SceneObject sceneObject)
    {
        Host.Current.Scenes.Kept.Add(sceneObject, keepWorld: true);
        sceneObject.With(new EndsWithGame());
    }

    private sealed class EndsWithGame : Component
    {
        protected override void Created() => Host.Current.Closing += Object.DestroyNow;
        protected override void Destroyed() => Host.Current.Closing -= Object.DestroyNow;
    }
}
