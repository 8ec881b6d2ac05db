using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;
using Skirmish.Engine.Input;
using Skirmish.Playtest.Players;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Playtest;

/// <summary>The real game, driven frame by frame and only through pointer and keyboard input.</summary>
public sealed class GameSession : IDisposable
{
    private const int Width = 1366, Height = 768, FramesPerSecond = 60;
    private const int MaxFocusMoves = 100, MaxStartMinutes = 2;
    private const int FramesPerPicture = 20 * FramesPerSecond, FramesPerSwipeLeg = 12;

    private readonly string? picturePrefix;
    private readonly PlaytestServer? server;
    private int frames, nextPictureFrame = FramesPerSecond;

    /// <param name="picturePrefix">If set, the game runs in a window and writes a numbered picture before each tap and every 20
    /// seconds.</param>
    /// <param name="server">Errors that its current fault explains are not recorded.</param>
    public GameSession(
        HostOptions options, string? picturePrefix = null, int width = Width, int height = Height, PlaytestServer? server = null)
    {
        this.picturePrefix = picturePrefix;
        this.server = server;
        _ = new Host(options with
        {
            OpenDisplay = () => picturePrefix == null
                ? new HeadlessDisplay(width, height)
                : new Window("Skirmish playtest", width, height, fitsScreen: false) { SkipsFrames = true },
            Start = host =>
            {
                host.Log.PrintToConsole = false;
                host.Log.Written += Record;
                options.Start!(host);
            },
        });
        WaitForStart();
    }

    /// <summary>Another one after the game has restarted itself.</summary>
    public Host Host => Host.Current;

    /// <summary>Presses buttons with Tab and Enter instead of the pointer.</summary>
    public bool UsesKeyboard { get; init; }

    /// <summary>The errors and exceptions logged so far.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Simulated time since the game became playable.</summary>
    public double Seconds => frames / (double)FramesPerSecond;

    public T? Find<T>() where T : class => Host.Scenes.Find<T>();

    /// <summary>The buttons that a click on their centre would press.</summary>
    public List<Button> ReachableButtons() => [.. Host.Scenes.FindAll<Button>().Where(IsReachable)];

    public bool IsReachable(Button button) => button.Object.IsActive && button.IsInteractable
        && Host.Canvases.HitTestAt(CenterOf(button))?.FindInParents<Button>() == button;

    public static Vector2 CenterOf(Control control) => control.Transform.ToScreen(control.Transform.Rect.Center);

    public void Wait(double seconds) => Step((int)(seconds * FramesPerSecond));

    public void Tap(Control control)
    {
        if (UsesKeyboard && control is InteractiveControl button) PressByKey(button);
        else Tap(CenterOf(control));
    }

    /// <summary>Clicks a point where a click continues, or presses Enter.</summary>
    public void Continue(Vector2 pixels)
    {
        if (UsesKeyboard) PressEnter();
        else Tap(pixels);
    }

    /// <summary>Before the press, any missing text on the screen is added to <see cref="Errors"/>.</summary>
    public void Tap(Vector2 pixels)
    {
        CheckAndPicture();
        Host.Pointers.Press(0, pixels);
        Step(4);
        Host.Pointers.Release(0);
        Step(1);
    }

    /// <summary>
    /// Presses on the first world position, visits the others and releases, without touching anything in between.
    /// </summary>
    public void Swipe(params IEnumerable<Vector3> positions) =>
        Drag([.. positions.Select(position => Camera.Main!.WorldToScreen(position).AsVector2())]);

    public void Drag(params Vector2[] stops)
    {
        Host.Pointers.Press(0, stops[0]);
        foreach (var stop in stops[1..])
        {
            Step(FramesPerSwipeLeg);
            Host.Pointers.Move(0, stop);
        }
        Step(FramesPerSwipeLeg);
        Host.Pointers.Release(0);
        Step(1);
    }

    /// <summary>Writes the next frame of the window, and returns the file's path.</summary>
    public string SavePicture()
    {
        nextPictureFrame = frames;
        var path = PicturePath;
        Step(1);
        return path;
    }

    public void PressEscape() => PressKey(Key.Escape);

    public void PressKey(Key key)
    {
        Host.Keys.Press(key);
        Step(2);
        Host.Keys.Release(key);
        Step(1);
    }

    /// <summary>Has no effect in a window.</summary>
    public void Resize(int width = Width, int height = Height)
    {
        (Host.Display as HeadlessDisplay)?.Resize(width, height);
        Step(2);
    }

    /// <summary>A logged error also ends a battle early, and is reported instead.</summary>
    public void ThrowIfUndecided(BattleResult result)
    {
        if (result.Outcome == BattleOutcome.Undecided && Errors.Count == 0)
            throw new DeadEndException($"The battle does not end. {DescribeBattle(Find<LevelBehaviour>()!)}");
    }

    public void Dispose() => Host.Dispose();

    // The start-up can ask the player a question, or replace the progress and start again, which ends all waits of the host.
    private void WaitForStart()
    {
        var isStarted = SpinWait.SpinUntil(() =>
        {
            Host.Step();
            return Find<BaseLayout>() != null || Find<ScreenAbstract>() != null || Errors.Count > 0;
        }, TimeSpan.FromMinutes(MaxStartMinutes));
        if (!isStarted) throw new TimeoutException("The game does not start.");
    }

    private string PicturePath => $"{picturePrefix}-{frames:000000}.png";

    private void PressByKey(InteractiveControl button)
    {
        // A click would have no effect either, for example while a tutorial points at another button.
        if (button is Button clickable && !IsReachable(clickable)) return;
        for (var i = 0; Host.KeyboardFocus.Control != button; i++)
        {
            // A screen that closes can still be clicked.
            if (button.IsFadedOut) return;
            if (i == MaxFocusMoves) throw new DeadEndException($"Tab does not reach {button.Object.Path}");
            PressKey(Key.Tab);
        }
        PressEnter();
    }

    private void PressEnter()
    {
        CheckAndPicture();
        Step(1);
        PressKey(Key.Enter);
    }

    private void CheckAndPicture()
    {
        Errors.AddRange(Host.Scenes.FindAll<Label>().SelectMany(TextCheck.Run));
        if (picturePrefix != null) nextPictureFrame = frames;
    }

    private void Step(int count)
    {
        for (var i = 0; i < count; i++, frames++)
        {
            if (Host.Display is Window window)
            {
                // Software rendering is slow, so only the frames for screenshots are drawn.
                window.SkipsFrames = frames < nextPictureFrame;
                if (!window.SkipsFrames)
                {
                    window.SaveScreenshot(PicturePath);
                    nextPictureFrame = frames + FramesPerPicture;
                }
            }
            Host.Step();
        }
    }

    private void Record(LogEntry entry)
    {
        if (entry.Level is LogLevel.Log or LogLevel.Warning || server?.Explains(entry) == true) return;
        Errors.Add(entry.StackTrace ?? entry.Text);
    }

    private static string DescribeBattle(LevelBehaviour level) => $"Level {Db.Instance.User.Value.CurrentLevelIndex}, buildings: "
        + string.Join(", ", level.Map.Buildings.Values.Select(building => $"{building.Owner.Id} {building.Power.Value}"))
        + "; squads: " + string.Join(", ", level.UnitsObserver.Units.Select(unit => $"{unit.Owner.Id} {unit.Power.Value}"));
}
