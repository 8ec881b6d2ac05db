using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Debug.Console;
using Skirmish.Debug.Overlay;
using Skirmish.Engine.Input;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Debug.Menu;

/// <summary>
/// Fills the console with the cheats once developer mode is on. Two invisible buttons at the top of the window, and the keys
/// Page Up and Page Down, load the previous and the next level. Emits when the game loop must start again.
/// </summary>
public sealed class DebugRenderer(
    IDebugService debugService, LevelJumps jumps, GameSwitches switches, LevelCheats levels, LiveOpsCheats liveOps,
    CurrencyCheats currencies, AutoBattleCheats autoBattle, UnitCheats units) : IObservable<Unit>, IDisposable
{
    // Groups appear in the order of their first use.
    private static readonly string[] groupOrder =
    [
        "Essential", "Configs", "Level", "Time", "Vip", "Speed Up", "Soft Currency", "Minus Soft Currency", "Hard Currency",
        "Minus Hard Currency", "Currency", "Minus Currency", "Event Currency", "Keys", "Front Line Supplies", "Arena",
        "Additional", "Adaptive Ai", "Biome", "Battle pass", "Race event", "Auto Battler",
    ];

    private readonly CompositeDisposable subscriptions = [];
    private bool isBuilt;
    private LevelButtonsView? levelButtons;
    private OwnersStatsChangeEvent? ownersStats;

    public void Initialize()
    {
        DebugConsole.OpenEvent += PublishOpened;
        DebugConsole.CloseEvent += PublishClosed;
        debugService.OnDebugConsoleReady += DebugConsoleReady;
        debugService.OnDebugStateChanged += ShowOverlays;
        Host.Current.Keys.Pressed.Where(_ => debugService.IsEnabled && TextField.Edited == null).Subscribe(key =>
        {
            if (key == Key.PageUp) jumps.LoadPrevious();
            if (key == Key.PageDown) jumps.LoadNext();
        }).AddTo(subscriptions);
        // The sides' stats are published once a level, which can be before developer mode is on.
        Host.Current.Broker.Receive<OwnersStatsChangeEvent>().Subscribe(stats => ownersStats = stats).AddTo(subscriptions);
        ShowOverlays(debugService.IsEnabled);
        DebugConsoleReady();
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => jumps.Subscribe(observer);

    public void Dispose()
    {
        DebugConsole.OpenEvent -= PublishOpened;
        DebugConsole.CloseEvent -= PublishClosed;
        debugService.OnDebugConsoleReady -= DebugConsoleReady;
        debugService.OnDebugStateChanged -= ShowOverlays;
        subscriptions.Dispose();
    }

    private static void PublishOpened() => Host.Current.Broker.Publish(new DebugRenderedData(IsOpen: true));
    private static void PublishClosed() => Host.Current.Broker.Publish(new DebugRenderedData(IsOpen: false));

    private void ShowOverlays(bool isDebugMode)
    {
        if (isDebugMode && levelButtons == null) CreateOverlays();
        levelButtons?.Object.SetActive(isDebugMode);
    }

    private void CreateOverlays()
    {
        levelButtons = Host.Current.Assets.Instantiate<LevelButtonsView>("Console/LevelButtons");
        levelButtons.Object.KeepAcrossSceneLoads();
        levelButtons.previous.OnClick.Subscribe(_ => jumps.LoadPrevious());
        levelButtons.next.OnClick.Subscribe(_ => jumps.LoadNext());
        var owners = Host.Current.Assets.Instantiate<EnemiesStatsDrawer>("Console/OwnersOverlay");
        owners.Object.KeepAcrossSceneLoads();
        owners.Show(ownersStats);
    }

    private void DebugConsoleReady()
    {
        if (isBuilt || !debugService.IsEnabled || !debugService.IsDebugConsoleReady) return;
        isBuilt = true;
        RenderDebug();
    }

    private void RenderDebug()
    {
        foreach (var group in groupOrder) DebugConsole.GetGroup(group);
        foreach (var page in (IDeveloperConsole[])[levels, autoBattle, liveOps, currencies, units, switches]) page.Build();
    }
}

/// <summary>Two invisible buttons behind all screens.</summary>
public sealed class LevelButtonsView : Component
{
    public Button previous = null!, next = null!;
}
