using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Preview;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.App;

/// <summary>Creates the world of the auto-battle's entry screen for the whole run.</summary>
public sealed class AutoBattlerPreviewInitializer(IAutoBattlerService autoBattlerService)
{
    public void Initialize()
    {
        if (!autoBattlerService.IsInitialized) return;
        var preview = Host.Current.Assets.Instantiate<AutoBattlerPreview>("AutoBattler/Preview.prefab");
        preview.Object.KeepAcrossSceneLoads();
        preview.Initialize(autoBattlerService);
    }
}
