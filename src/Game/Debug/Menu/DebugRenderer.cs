using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Debug.Console;
using Skirmish.Engine.Input;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Debug.Menu;

/// <summary>
/// Fills the console with the cheats once developer mode is on. Two invisible buttons at the top of the window, and the keys
/// Page Up and Page Down, load the previous and the next level.
/// </summary>
public sealed class DebugRenderer(
    IDebugService debugService, LevelJumps jumps, GameSwitches switches, LevelCheats levels, LiveOpsCheats liveOps,
    CurrencyCheats currencies, AutoBattleCheats autoBattle, UnitCheats units) : IDisposable
{
    // Groups appear in the order of their first use.
    private static readonly string[] groupOrder =
    [
        "Essential", "Configs", "Level", "Time", "Vip", "Speed Up", "Soft Currency", "Minus Soft Currency", "Hard Currency",
        "Minus Hard Currency", "Currency", "Minus Currency", "Event Currency", "Keys", "Front Line Supplies", "Arena",
        "Additional", "Adaptive Ai", "Biome", "Battle pass", "Race event", "Auto Battler",
    ];

    private bool isBuilt;
    private IDisposable? keys;
    private LevelButtonsView levelButtons = null!;

    public void Initialize()
    {
        DebugConsole.OpenEvent += PublishOpened;
        DebugConsole.CloseEvent += PublishClosed;
        debugService.OnDebugConsoleReady += Build;
        keys = Host.Current.Keys.Pressed.Where(_ => debugService.IsEnabled && TextField.Edited == null).Subscribe(key =>
        {
            if (key == Key.PageUp) jumps.LoadPrevious();
            if (key == Key.PageDown) jumps.LoadNext();
        });
        levelButtons = Host.Current.Assets.Instantiate<LevelButtonsView>("Console/LevelButtons");
        levelButtons.Object.KeepAcrossSceneLoads();
        levelButtons.previous.OnClick.Subscribe(_ => jumps.LoadPrevious());
        levelButtons.next.OnClick.Subscribe(_ => jumps.LoadNext());
        debugService.OnDebugStateChanged += levelButtons.Object.SetActive;
        levelButtons.Object.SetActive(debugService.IsEnabled);
        Build();
    }

    public void Dispose()
    {
        DebugConsole.OpenEvent -= PublishOpened;
        DebugConsole.CloseEvent -= PublishClosed;
        debugService.OnDebugConsoleReady -= Build;
        debugService.OnDebugStateChanged -= levelButtons.Object.SetActive;
        keys?.Dispose();
    }

    private static void PublishOpened() => Host.Current.Broker.Publish(new DebugRenderedData(IsOpen: true));
    private static void PublishClosed() => Host.Current.Broker.Publish(new DebugRenderedData(IsOpen: false));

    private void Build()
    {
        if (isBuilt || !debugService.IsEnabled || !debugService.IsDebugConsoleReady) return;
        isBuilt = true;
        foreach (var group in groupOrder) DebugConsole.GetGroup(group);
        foreach (var page in (IDeveloperConsole[])[levels, switches, liveOps, currencies, autoBattle, units]) page.Build();
    }
}

/// <summary>Two invisible buttons behind all screens.</summary>
public sealed class LevelButtonsView : Component
{
    public Button previous = null!, next = null!;
}
