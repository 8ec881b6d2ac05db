/*
 * Shows the developer tools: the console, the overlays, the log and time screens and the password
 * prompt. EnableDeveloperMode changes the settings and announces it, and the console entries call
 * it before they try to show the console. Overlay and drawer switches are set before that
 * announcement. The Elements entry authenticates directly, then fills the console with one group
 * for each kind of control and writes sample log entries.
 */
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Debug.Console;
using Skirmish.Debug.Menu;
using Skirmish.Debug.Overlay;
using Skirmish.Debug.Startup;
using Skirmish.Framework.Messages;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Gallery.Screens.Entries;

internal static class DeveloperScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Developer/Console", game =>
        {
            EnableDeveloperMode(game);
            DebugConsole.TryShow();
        }),
        new("Developer/Search", game =>
        {
            EnableDeveloperMode(game);
            DebugConsole.TryShow();
            // Typed only after the console is up, so that the keys reach its search.
            game.Host.Keys.Type("coins");
        }),
        new("Developer/Overlay", game =>
        {
            // Switches on each overlay the service lists, so a newly added overlay appears here
            // without a change to this entry.
            foreach (var id in game.Get<IDebugService>().OverlayIds) game.Get<IDebugService>().ChangeOverlayState(id, true);
            EnemiesStatsDrawer.IsEnabled = true;
            EnableDeveloperMode(game);
        }),
        new("Developer/ConsoleWithOverlay", game =>
        {
            EnemiesStatsDrawer.IsEnabled = true;
            EnableDeveloperMode(game);
            DebugConsole.TryShow();
            ExceptionMessageView.Message("Not enough coins");
        }),
        new("Developer/AutoBattle", game =>
        {
            EnableDeveloperMode(game);
            // Set before the battle starts, so the debug drawing is on from its first moment.
            game.Get<DebugRenderer>().SetAutoBattlerDebug(true);
            AutoBattleScreens.Start(game);
        })
        { Seconds = 6 },
        new("Developer/LogTags", game => game.Get<INavigation>().PushSafe<DeveloperLogsController>()),
        new("Developer/TimeShift", game => game.Get<INavigation>().PushSafe<DateTimeOffsetLayoutController>()),
        new("Developer/Password", _ => DebugConsole.TryAuthentication(null)),
        new("Developer/Elements", _ =>
        {
            // Authenticates without the developer mode event, and the elements are added before
            // the console is shown.
            DebugConsole.TryAuthentication(null, devDefine: true);
            AddElements();
            DebugConsole.TryShow();
            // The part before the colon is the tag. The warning below uses Ads again, so one tag
            // has two entries of different levels.
            foreach (var tag in (string[])["Storage.Cloud", "Ads", "Progress.Level"])
                Host.Current.Log.Info($"{tag}: An entry with the tag {tag}");
            Host.Current.Log.Warning("Ads: No rewarded ad is ready");
            // Has no colon and so no tag, and carries a stack trace of two lines to show how a
            // longer entry looks.
            Host.Current.Log.Write(new LogEntry(LogLevel.Log, "An entry without a tag", "at Battle.Start()\nat Level.Load()"));
        }),
    ];

    private static void EnableDeveloperMode(PreparedGame game)
    {
        // The copy changes only IsEditor and keeps the other settings. It is stored before the
        // event goes out, so a subscriber that reads the settings in its handler sees the new
        // value.
        GameSettings.Current = GameSettings.Current with { IsEditor = true };
        game.Host.Broker.Publish(new ToggleDebugAccessEventData());
    }

    /// <summary>
    /// Adds samples of the console's controls. Most callbacks are null, because only the look
    /// matters. Controls given the same group name share a group, so Inputs holds the input,
    /// dropdown, selector and currency.
    /// </summary>
    private static void AddElements()
    {
        DebugConsole.AddButton("Button", null).SetGroup("Buttons");
        DebugConsole.AddButton("Another button", null).SetGroup("Buttons");
        // A button with two lines shares its group with one of a single line, which shows how a
        // row copes with different heights.
        DebugConsole.AddButton("<b>Two lines</b>\nin one button", null).SetGroup("Tall buttons");
        DebugConsole.AddButton("One line", null).SetGroup("Tall buttons");
        DebugConsole.AddToggle("Toggle on", true, null).SetGroup("Toggles");
        DebugConsole.AddToggle("Toggle off", false, null).SetGroup("Toggles");
        DebugConsole.AddInput("Input", null).SetGroup("Inputs");
        DebugConsole.AddDropdown("Dropdown", ["First", "Second"], null).SetGroup("Inputs");
        // The two functions return fixed names, so stepping either way gives the same result each
        // time.
        DebugConsole.AddSelector("Selector", "Meadow", () => "desert", () => "ice").SetGroup("Inputs");
        DebugConsole.AddCurrency("Currency", "100", null, () => "50", () => "200").SetGroup("Inputs");
        DebugConsole.AddSlider("Slider", 0, 10f, 2.5f, null).SetGroup("Sliders");
        DebugConsole.AddSlider("Integer slider", 0, 100, 40, null).SetGroup("Sliders");
        // The text comes from a function and mixes a line break with bold and colored markup, to
        // cover the label's formatting in one sample.
        DebugConsole.AddLabel("", () => "First line of a label\n<b>Second</b> line, in <color=green>green</color>")
            .SetGroup("Labels");
    }
}
