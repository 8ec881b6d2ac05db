using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Preview;
using Skirmish.Data.Units;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.AutoBattle.Preview;

namespace Skirmish.App;

/// <summary>Creates the world of the auto-battle's entry screen for the whole run.</summary>
public sealed class AutoBattlerPreviewInitializer(IAutoBattlerService autoBattlerService)
{
    /// <summary>After a failure, the game starts without the entry screen.</summary>
    public void Initialize() => Host.Current.Log.RunGuarded(CreatePreview);

    private void CreatePreview()
    {
        if (!autoBattlerService.IsInitialized) return;
        var preview = Host.Current.Assets.Instantiate<AutoBattlerPreview>("AutoBattler/Preview.prefab");
        preview.Object.KeepAcrossSceneLoads();
        preview.Initialize(autoBattlerService);
        if (autoBattlerService.IsStarted) Preload(preview).Forget();
    }

    // The steps share the frames in which the loading screen waits, so that the first opening does not have to build everything.
    private async Task Preload(AutoBattlerPreview preview)
    {
        await Frames.Next();
        var layout = Host.Current.Assets.Get<AutoBattlerPreviewLayout>("Layouts/AutoBattlerPreviewLayout");
        await Frames.Next();
        if (!preview.Object.IsActive) preview.PreviewEnter();
        foreach (var unit in autoBattlerService.GetCurrentLevelData().Units.OfType<UpgradedUnitData>())
        {
            await Frames.Next();
            _ = layout.GetEnemyIcon(unit.Id);
        }
    }
}
