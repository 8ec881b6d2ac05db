using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Preview;
using Skirmish.Data.Events;
using Skirmish.Data.Units;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Screens;

namespace Skirmish.App;

/// <summary>Creates the world of the auto-battle's entry screen for the whole run.</summary>
public sealed class AutoBattlerPreviewInitializer(IAutoBattlerService autoBattlerService, UiController uiController)
{
    public void Initialize()
    {
        if (!autoBattlerService.IsInitialized) return;
        var preview = Host.Current.Assets.Instantiate<AutoBattlerPreview>("AutoBattler/Preview.prefab");
        preview.Object.KeepAcrossSceneLoads();
        preview.Initialize(autoBattlerService);
        Preload(preview).Forget();
    }

    // Renders the pictures and builds the models while a level loads, so that the screen opens at once.
    private async Task Preload(AutoBattlerPreview preview)
    {
        while (!autoBattlerService.IsStarted)
            await Host.Current.Broker.Receive<ApplicationLoaded>().WaitForValue(Host.Current.Token);
        await Frames.Next();
        if (!preview.Object.IsActive) preview.PreviewEnter();
        await Frames.Next();
        // Destroyed before the frame is drawn.
        var screen = Host.Current.Assets.Instantiate<AutoBattlerPreviewLayout>(
            "Layouts/AutoBattlerPreviewLayout", uiController.Canvas.Object);
        foreach (var unit in autoBattlerService.GetCurrentLevelData().Units.OfType<UpgradedUnitData>())
            screen.GetEnemyIcon(unit.Id);
        screen.Object.Destroy();
    }
}
