using Skirmish.Battle.Map;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Gallery.Samples;

/// <summary>Opens a sample page with a level as its background.</summary>
internal sealed class LevelBackground(string pageKey) : Component
{
    protected override void OnStarted()
    {
        Host.Current.Assets.Instantiate<SceneObject>(pageKey).KeepAcrossSceneLoads();
        SingleLevel.Open("bonus_turtle").Forget();
    }
}
