using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Preview;
using Skirmish.Data.Events;
using Skirmish.Data.Units;
using Skirmish.Ui.AutoBattle.Preview;

namespace Skirmish.App;

/// <summary>Creates the world of the auto-battle's entry screen for the whole run.</summary>
public sealed class AutoBattlerPreviewInitializer : Component
{
    /// <summary>The key of the world's template.</summary>
    public string autoBattlerPreview = "";

    /// <summary>The canvas of the game screens.</summary>
    public CanvasRoot canvas = null!;

    public async Task Initialize(IAutoBattlerService autoBattlerService)
    {
        if (!autoBattlerService.IsInitialized) return;
        var preview = Host.Current.Assets.Instantiate<AutoBattlerPreview>(autoBattlerPreview);
        preview.Initialize(autoBattlerService);
        await Preload(preview, autoBattlerService);
    }

    // Renders the pictures and builds the models while a level loads, so that the screen opens at once.
    private async Task Preload(AutoBattlerPreview preview, IAutoBattlerService autoBattlerService)
    {
        while (!autoBattlerService.IsStarted)
            await Host.Current.Broker.Receive<ApplicationLoaded>().WaitForValue(Host.Current.Token);
        await Frames.Next();
        if (!preview.Object.IsActive) preview.PreviewEnter();
        await Frames.Next();
        // Destroyed before the frame is drawn.
        var screen = Host.Current.Assets.Instantiate<AutoBattlerPreviewLayout>(
            "Layouts/AutoBattlerPreviewLayout", canvas.Object);
        foreach (var unit in autoBattlerService.GetCurrentLevelData().Units.OfType<UpgradedUnitData>())
            screen.GetEnemyIcon(unit.Id);
        screen.Object.Destroy();
    }
}
