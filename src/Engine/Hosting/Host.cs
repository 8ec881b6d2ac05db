using System.Diagnostics;
using System.Runtime.CompilerServices;
using Skirmish.Engine.Audio;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Hosting;

/// Everything that lives while the game runs, and the one place where the order of a frame stands.
/// It belongs to the thread that made it; its tasks resume there. Without a window it is the same game with drawing off.
public sealed class Host : IDisposable
{
    [ThreadStatic] private static Host? current;

    private readonly Dictionary<object, object?> locals = [];
    private readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    private readonly CancellationTokenSource end = new();
    private readonly HostContext context;

    // Shared by all hosts of one line, so that none keeps those between alive.
    private readonly StrongBox<Host> latest;
    private bool restartAsked, isDisposed;

    public Host(HostOptions? options = null) : this(options ?? new HostOptions(), null) => Start();

    private Host(HostOptions options, Host? predecessor)
    {
        current = this;
        latest = predecessor?.latest ?? new StrongBox<Host>(this);
        Options = options;
        context = new HostContext(Log);
        SynchronizationContext.SetSynchronizationContext(context);
        if (predecessor != null) contextBefore = predecessor.contextBefore;

        Display = predecessor?.Display ?? options.OpenDisplay();
        Preferences = predecessor is { Preferences.Problem: null } ? predecessor.Preferences : new Preferences(options.UserFolder, Log);
        Preferences.Log = Log;
        DeviceInfo = predecessor?.DeviceInfo ?? new DeviceInfo(options.UserFolder);
        Sounds = predecessor?.Sounds ?? new Sounds(options.IsAudible);
        Fonts = predecessor?.Fonts ?? new FontList(Log, Path.Combine(AppContext.BaseDirectory, "fonts"));
        Pointers = new Pointers(Canvases, IsFocused);
        Random = new RandomSource(options.Seed ?? System.Random.Shared.NextInt64());
        Assets = new AssetCatalogue(options);
        Assets.ReadFilesAs(Sounds.Read);
    }

    /// The host of this thread.
    public static Host Current => current ?? throw new InvalidOperationException("No host runs on this thread.");

    public static bool IsRunning => current != null;

    public HostOptions Options { get; }
    public Log Log { get; } = new();
    public Clock Clock { get; } = new();
    public Waits Waits { get; } = new();
    public Waits LateWaits { get; } = new();
    public FrameStream<long> EveryFrame { get; } = new();
    public FrameStream<long> EveryFixedStep { get; } = new();
    public Broker Broker { get; } = new();
    public RandomSource Random { get; }
    public AssetCatalogue Assets { get; }
    public SceneList Scenes { get; } = new();
    public Overlaps Overlaps { get; } = new();
    public Animations Animations { get; } = new();
    public Tweens Tweens { get; } = new();
    public Pointers Pointers { get; }
    public Keys Keys { get; } = new();
    public CanvasList Canvases { get; } = new();
    public FontList Fonts { get; }
    public WorldRenderer World { get; } = new();
    public Sounds Sounds { get; }
    public Preferences Preferences { get; }
    public DeviceInfo DeviceInfo { get; }
    public Web Web { get; } = new();
    public Display Display { get; }

    /// Whether the player looks at the window. The game's own pause is the clock's scale.
    public ReactiveProperty<bool> IsFocused { get; } = new(true);

    /// Cancelled when this host ends, by quitting or by a restart.
    public CancellationToken Token => end.Token;

    /// At quitting and at a restart, in this order: say good-bye, write what is unsaved, let go of the services.
    public event Action? Quitting, Saving, Closing;

    internal ComponentLoop Components { get; } = new();
    internal Activation Activation { get; } = new();
    internal Graveyard Graveyard { get; } = new();
    internal Host Latest => latest.Value!;

    /// Plays in the window until it is closed.
    public void Run()
    {
        TaskScheduler.UnobservedTaskException += LogForgotten;
        while (!Latest.Display.IsClosing) Latest.Frame(Latest.Display.WaitForFrame());
        TaskScheduler.UnobservedTaskException -= LogForgotten;
        Latest.Dispose();

        void LogForgotten(object? sender, UnobservedTaskExceptionEventArgs task) =>
            Latest.Log.Exception(task.Exception.GetBaseException(), "In a task that nobody awaits");
    }

    /// Plays that many frames of 1/60 s at once, whatever a clock on the wall says.
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) Latest.Frame(1 / 60.0);
    }

    /// Steps until the work is done, and hands on its error. For tests and tools, which stay synchronous themselves:
    /// a test method that awaits would wait for a frame that nobody plays.
    public void Run(Func<Task> work, int? mostFrames = null)
    {
        var began = Stopwatch.GetTimestamp();
        var task = work();
        for (var i = 0; !task.IsCompleted; i++)
        {
            // Idle frames pass faster than another thread can answer, so ten minutes of them take ten seconds at least.
            if (i >= (mostFrames ?? 60 * 60 * 10) && (mostFrames != null || Stopwatch.GetElapsedTime(began).TotalSeconds > 10))
                throw new TimeoutException($"Still waiting after {i} frames.");
            Step();
        }
        task.GetAwaiter().GetResult();
    }

    public T Run<T>(Func<Task<T>> work)
    {
        Task<T>? task = null;
        Run((Func<Task>)(() => task = work()));
        return task!.Result;
    }

    /// Has work done on the host's thread at the next frame; may be called from any thread.
    public void OnMainThread(Action work) => context.Post(_ => work(), null);

    /// Replaces this host by a fresh one when the frame ends. Window and sound device go over to it, no scene object does.
    public void Restart() => restartAsked = true;

    public void Quit() => Display.IsClosing = true;

    public void Dispose()
    {
        if (Latest != this)
        {
            Latest.Dispose();
            return;
        }
        if (isDisposed) return;
        End();
        Preferences.Dispose();
        Sounds.Dispose();
        Display.Dispose();
        current = null;
        SynchronizationContext.SetSynchronizationContext(contextBefore);
    }

    internal T Local<T>(HostLocal<T> key, Func<T> create)
    {
        if (locals.TryGetValue(key, out var value)) return (T)value!;
        var made = create();
        locals[key] = made;
        return made;
    }

    internal void SetLocal<T>(HostLocal<T> key, T value) => locals[key] = value;

    private void Frame(double elapsed)
    {
        Display.Poll(this);
        Keys.Step();
        Pointers.Step();

        Clock.Advance(elapsed);
        context.RunPosted();

        while (Clock.TakeFixedStep()) FixedStep();

        Waits.Step();

        Components.Start();
        Components.Frame();
        EveryFrame.Publish(Clock.Frame);
        Animations.Step();
        Tweens.Step();
        World.StepEffects();

        Components.Late();
        LateWaits.Step();

        Graveyard.Bury();
        Canvases.Layout();

        Sounds.Step(Clock.FrameDelta);
        Preferences.Step();
        if (Display.CanDraw) Draw();
        if (restartAsked) Succeed();
    }

    private void FixedStep()
    {
        Components.FixedStep();
        EveryFixedStep.Publish(Clock.FixedSteps);
        Overlaps.Step();
    }

    private void Draw()
    {
        Overlaps.ShowBetweenSteps(Clock.BetweenSteps);
        Display.BeginFrame();
        World.Draw();
        Canvases.Draw();
        Display.EndFrame();
        Overlaps.ShowAtSteps();
    }

    private void Succeed()
    {
        End();
        Sounds.StopAll();
        latest.Value = new Host(Options, this);
        latest.Value.Start();
    }

    private void Start()
    {
        try { Options.Start?.Invoke(this); }
        catch
        {
            // Nobody else gets to know this host: what it opened would stay open.
            Dispose();
            throw;
        }
    }

    private void End()
    {
        isDisposed = true;
        foreach (var handlers in new[] { Quitting, Saving, Closing })
            foreach (var handler in handlers?.GetInvocationList() ?? [])
                Log.Guard((Action)handler);
        Log.Guard(end.Cancel);
        Web.Dispose();
        Scenes.DestroyAll();
        Graveyard.Bury();
        context.End();
    }
}
