using Skirmish.Backend.Accounts.CloudSave;
using Skirmish.Data;
using Skirmish.Data.Users;
using Skirmish.Engine.Input;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens.Chrome;

namespace Skirmish.Playtest.Commands;

/// <summary>
/// Clicks, double-clicks, drags, resizes and restarts at random, and periodically checks that the menu can still be reached.
/// </summary>
internal sealed class Monkey(Func<GameSession> startGame, int seed)
{
    /// <summary>All game modes are open from here on.</summary>
    private const int AdvancedLevel = 20;

    private const float CheatChance = 0.3f, ServerFaultChance = 0.03f;

    private const int RememberedSteps = 12, SecondsBetweenChecks = 90;

    private const float DoubleClickChance = 0.4f;

    private static readonly Key[] keys =
        [Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.Digit1];

    // The server works half of the time.
    private static readonly ServerFault[] serverFaults =
        [ServerFault.None, ServerFault.None, ServerFault.None, ServerFault.Slow, ServerFault.NoConnection, ServerFault.LostReplies];

    private readonly RandomSource random = new(seed);
    private readonly Queue<string> lastSteps = new();
    private int[] lastProgress = [];

    /// <summary>Where a new save starts; 0 for either the first or an advanced level.</summary>
    public int FirstLevel { get; init; }

    public bool UsesCheats { get; init; }

    /// <summary>The game server of the sessions, if they use one. It fails from time to time.</summary>
    public PlaytestServer? Server { get; init; }

    public IEnumerable<string> LastSteps => lastSteps;

    /// <summary>Returns the first logged errors, if any.</summary>
    public List<string> Play(double minutes)
    {
        var firstLevel = FirstLevel > 0 ? FirstLevel : random.Chance(0.5f) ? AdvancedLevel : 1;
        if (firstLevel > 1) SkipToLevel(firstLevel);
        for (var remaining = minutes * 60; remaining > 0;)
            if (PlaySession(ref remaining) is { Count: > 0 } errors) return errors;
        return Server != null && !UsesCheats ? CheckCloudSave(Server) : [];
    }

    /// <summary>Returns the logged errors, including those of the session's end.</summary>
    private List<string> PlaySession(ref double remainingSeconds)
    {
        // The session ends in the middle of whatever the last step began.
        Remember("start the game");
        using var game = startGame();
        if (game.Errors.Count == 0) CheckProgress(game);
        var length = Math.Min(remainingSeconds, random.Range(10, 300));
        // A cheat and the settings can end the game.
        for (var nextCheck = SecondsBetweenChecks;
            game.Seconds < length && game.Errors.Count == 0 && !game.Host.Display.IsClosing;)
        {
            if (Server != null && random.Chance(ServerFaultChance))
                Remember($"server fault {Server.Fault = random.Pick(serverFaults)}");
            Act(game);
            if (game.Seconds < nextCheck) continue;
            nextCheck += SecondsBetweenChecks;
            Remember("return to the menu");
            game.Resize();
            if (UsesCheats) LeaveCheats(game);
            new CampaignPlayer(game).ReturnToMenu();
            if (game.Errors.Count == 0) OpenMode(game);
        }
        // After the player's choice of a cloud save, the services still hold the old progress until the restart.
        if (game.Errors.Count == 0 && !UsesCheats)
            lastProgress = game.Get<ICloudSaveService>().IsProgressReplaced ? [] : ReadProgress(game.Get<IUserService>().Me());
        remainingSeconds -= game.Seconds;
        return game.Errors;
    }

    private void SkipToLevel(int level)
    {
        using var game = startGame();
        if (game.Errors.Count > 0 || Db.Instance.User.Value.CurrentLevelIndex > 1) return;
        Remember($"skip to level {level}");
        game.SkipToLevel(level);
    }

    private static int[] ReadProgress(User user) =>
        [user.CurrentLevelIndex, user.Coins, user.Diamonds, user.UserUnits.Values.Sum(unit => unit.Level)];

    /// <summary>
    /// The restart can complete a change of the account. The progress must then be in the cloud save of the account that was left.
    /// </summary>
    private void CheckProgress(GameSession game)
    {
        var progress = ReadProgress(game.Get<IUserService>().Me());
        if (IsKept(progress) || Server?.ReadUsers().Any(user => IsKept(ReadProgress(user))) == true) return;
        throw new DeadEndException($"The restart changed the level, coins, diamonds and units from "
            + $"{string.Join(", ", lastProgress)} to {string.Join(", ", progress)}.");

        bool IsKept(int[] found) => lastProgress.Zip(found).All(pair => pair.Second >= pair.First);
    }

    private List<string> CheckCloudSave(PlaytestServer server)
    {
        server.Fault = ServerFault.None;
        Remember("compare the cloud save");
        using var game = startGame();
        new CampaignPlayer(game).ReturnToMenu();
        if (game.Errors.Count == 0) new AccountPlayer(game).CheckCloudSave();
        return game.Errors;
    }

    /// <summary>From the menu. Random clicks alone would rarely get there.</summary>
    private void OpenMode(GameSession game)
    {
        Button?[] modes =
        [
            game.Find<ArenaMenuButton>()?.button, game.Find<MainLayout>()?.AutoBattlerButton,
            Server == null ? null : game.Find<TopPanelBehaviour>()?.SettingsButton,
        ];
        if (modes.OfType<Button>().Where(game.IsReachable).ToArray() is not [_, ..] open) return;
        var mode = random.Pick(open);
        Do($"open {mode.Object.Parent}", () => game.Press(mode));
        if (Server != null && game.Find<SettingsLayout>()?.authorizationButton is { } account && game.IsReachable(account))
            Do("open the account", () => game.Press(account));
    }

    // A tutorial may wait for an upgrade whose coins a cheat has removed. Escape ends it.
    private static void LeaveCheats(GameSession game)
    {
        CheatPresser.CloseConsole(game);
        game.PressKey(Key.Escape);
    }

    private void Act(GameSession game)
    {
        if (UsesCheats && random.Chance(CheatChance))
        {
            Remember(new CheatPresser(game, random).Press());
            return;
        }
        var kind = random.Range(0, 100);
        var from = RandomPoint();
        var to = RandomPoint();
        var buttons = game.ReachableButtons();
        if (kind < 45 && buttons.Count > 0)
        {
            var button = random.Pick(buttons);
            Click(GameSession.CenterOf(button), $"{button.Object.Parent}/{button.Object.Name}");
        }
        else if (kind < 55) Click(from, $"{from}");
        else if (kind < 65 && random.Pick(keys) is var key) Do($"press {key}", () => game.PressKey(key));
        else if (kind < 88) Do($"drag {from} to {to}", () => game.Drag(from, to));
        else if (kind < 93) Do("scroll", () => game.Host.Pointers.Scroll(random.Range(-3f, 3f)));
        else Do("resize", () => game.Resize(random.Range(360, 1920), random.Range(480, 1200)));
        game.Wait(random.Chance(0.5f) ? 0 : random.Range(0f, 2f));

        void Click(Vector2 pixels, string target)
        {
            if (CheatPresser.IsLogTag(game.Host.Canvases.HitTestAt(pixels))) return;
            Do($"click {target}", () => game.Tap(pixels));
            if (random.Chance(DoubleClickChance)) Do("click again", () => game.Tap(pixels));
        }

        Vector2 RandomPoint() => game.Host.Canvases.WindowSize * new Vector2(random.Value, random.Value);
    }

    private void Do(string step, Action action)
    {
        Remember(step);
        action();
    }

    private void Remember(string step)
    {
        lastSteps.Enqueue(step);
        if (lastSteps.Count > RememberedSteps) lastSteps.Dequeue();
    }
}
