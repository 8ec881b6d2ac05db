using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Skirmish.Engine.Audio;
using Skirmish.Engine.Canvas;
using Skirmish.Engine.Canvas.Controls;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;
using Skirmish.Engine.Input;
using Skirmish.Engine.Rendering.Gpu;

namespace Skirmish.Engine.Hosting;

/// <summary>
/// Owns all engine services and runs the frame loop. A host belongs to the thread that created it, and its tasks resume on that
/// thread. Without a window it runs the same game with drawing off.
/// </summary>
public sealed class Host : IDisposable
{
    [ThreadStatic] private static Host? current;

    // Flows with the execution context into the tasks and threads that this host's code starts.
    private static readonly AsyncLocal<Host?> ambient = new();

    private static readonly TimeSpan maxFinalWork = TimeSpan.FromSeconds(2);

    private readonly ConcurrentDictionary<object, object?> locals = [];
    private readonly SynchronizationContext? previousContext = SynchronizationContext.Current;
    private readonly CancellationTokenSource lifetime = new();
    private readonly HostSynchronizationContext context;

    // Shared by a host and all its replacements, so that the first one does not keep the intermediate ones alive.
    private readonly StrongBox<Host> latest;
    private bool isRestartRequested, isDisposed;

    public Host(HostOptions? options = null) : this(options ?? new HostOptions(), null) => Start();

    private Host(HostOptions options, Host? previous)
    {
        current = ambient.Value = this;
        latest = previous?.latest ?? new StrongBox<Host>(this);
        Options = options;
        if (options.LogFile is { } file) Log.Written += file.Write;
        // In parallel to opening the window, because it examines every method of the templates and lists the system's fonts.
        var assets = Task.Run(() => new AssetCatalog(options));
        var canvases = Task.Run(() => new CanvasList());
        context = new HostSynchronizationContext(Log);
        SynchronizationContext.SetSynchronizationContext(context);
        if (previous != null) previousContext = previous.previousContext;

        // Before the display, because the window restores its last place.
        Preferences = previous is { Preferences.LoadError: null }
            ? previous.Preferences.Restart(Log) : new Preferences(options.UserFolder, Log);
        Display = previous?.Display ?? options.OpenDisplay();
        DeviceInfo = previous?.DeviceInfo ?? new DeviceInfo(options.UserFolder);
        Sounds = previous?.Sounds ?? new Sounds(options.EnableAudio);
        Fonts = previous?.Fonts ?? new FontList(Log, Path.Combine(AppContext.BaseDirectory, "fonts"));
        Fonts.RemoveFallbacks();
        Canvases = canvases.GetAwaiter().GetResult();
        Pointers = new Pointers(Canvases, IsFocused);
        KeyboardFocus = new KeyboardFocus(Pointers);
        Random = new RandomSource(options.Seed ?? System.Random.Shared.NextInt64());
        Assets = assets.GetAwaiter().GetResult();
        Assets.RegisterReader(Sounds.LoadClip);
    }

    /// <summary>The host of the calling thread; throws if there is none.</summary>
    public static Host Current => current ?? throw new InvalidOperationException("No host is running on this thread.");

    public static bool IsRunning => current != null;

    /// <summary>
    /// Like <see cref="Current"/>, but on a worker thread it is the host whose code started the work. Use only its thread-safe
    /// members there: the log and <see cref="HostLocal{T}"/>.
    /// </summary>
    public static Host Ambient => AmbientOrNull ?? Current;

    // A test runner can return a thread to the thread pool before it disposes the test's host. Work of another host on that thread
    // must not use it. After a restart, however, the thread's host is newer than the one that started the work.
    internal static Host? AmbientOrNull =>
        ambient.Value is { } starter && starter.latest != current?.latest ? starter : current;

    public HostOptions Options { get; }
    public Log Log { get; } = new();
    public Clock Clock { get; } = new();
    public WaitQueue Waits { get; } = new();
    public WaitQueue LateWaits { get; } = new();
    public IsolatedSubject<long> EveryFrame { get; } = new();
    public IsolatedSubject<long> EveryFixedStep { get; } = new();
    public MessageBroker Broker { get; } = new();
    public RandomSource Random { get; }
    public AssetCatalog Assets { get; }
    public SceneService Scenes { get; } = new();
    public Overlaps Overlaps { get; } = new();
    public AnimationRunner Animations { get; } = new();
    public TweenRunner Tweens { get; } = new();
    public Pointers Pointers { get; }
    public Keys Keys { get; } = new();
    public KeyboardFocus KeyboardFocus { get; }
    public CanvasList Canvases { get; }
    public FontList Fonts { get; }
    public WorldRenderer World { get; } = new();
    public Sounds Sounds { get; }
    public Preferences Preferences { get; }
    public DeviceInfo DeviceInfo { get; }
    public Web Web { get; } = new();
    public Display Display { get; }

    /// <summary>The time that the last frame took before drawing.</summary>
    public TimeSpan LastFrameWork { get; private set; }

    /// <summary>False while the player uses another window, which may cover this one. Game time then stands still.</summary>
    public ReactiveProperty<bool> IsFocused { get; } = new(true);

    /// <summary>Cancelled when the host quits or restarts.</summary>
    public CancellationToken Token => lifetime.Token;

    /// <summary>Raised on quit and on restart in this order: notify the game, write unsaved data, dispose services.</summary>
    public event Action? Quitting, Saving, Closing;

    /// <summary>
    /// Raised on quit after <see cref="Saving"/> for asynchronous work such as a last upload. The window is hidden, and the
    /// process waits up to two seconds for the tasks. They must not await a frame, because no more frames run.
    /// </summary>
    public event Func<Task>? Leaving;

    /// <summary>Whether the host is quitting or restarting, so that no more frames run.</summary>
    public bool IsEnding => isDisposed;

    internal ComponentLoop Components { get; } = new();
    internal ActivationDispatcher Activation { get; } = new();
    internal DestroyQueue DestroyQueue { get; } = new();
    internal Host Latest => latest.Value!;

    /// <summary>Runs the frame loop until the window is closed, then disposes the host.</summary>
    public void Run()
    {
        TaskScheduler.UnobservedTaskException += LogUnobserved;
        while (!Latest.Display.IsClosing) Latest.Frame(Latest.Display.WaitForFrame());
        TaskScheduler.UnobservedTaskException -= LogUnobserved;
        Latest.Dispose();

        void LogUnobserved(object? sender, UnobservedTaskExceptionEventArgs task) =>
            Latest.Log.Exception(task.Exception.GetBaseException(), "Unobserved task exception");
    }

    /// <summary>Runs frames of 1/60 s each, without waiting for the wall clock.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) Latest.Frame(1 / 60.0);
    }

    /// <summary>
    /// Steps frames until the task completes, and rethrows its exception. For tests and tools, which must stay synchronous:
    /// nothing would step the frames for an async test method.
    /// </summary>
    public void Run(Func<Task> work, int? maxFrames = null)
    {
        var startTimestamp = Stopwatch.GetTimestamp();
        var task = work();
        for (var i = 0; !task.IsCompleted; i++)
        {
            // Headless frames can outrun a background thread, so the default limit also requires a minute of wall time.
            if (i >= (maxFrames ?? 60 * 60 * 10)
                && (maxFrames != null || Stopwatch.GetElapsedTime(startTimestamp).TotalSeconds > 60))
                throw new TimeoutException($"Still waiting after {i} frames.");
            // Without this pause, minutes of game time could pass while a background thread writes a file. Waits with a frame limit
            // do not pause, because some of them simulate hours.
            if (maxFrames == null && i >= 600) Thread.Sleep(1);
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

    /// <summary>Queues an action for the next frame on the host's thread. Thread-safe.</summary>
    public void Post(Action work) => context.Post(_ => work(), null);

    /// <summary>
    /// Replaces this host with a new one at the end of the frame. The window, audio device and preferences carry over; all scene
    /// objects are destroyed, persistent ones included.
    /// </summary>
    public void Restart() => isRestartRequested = true;

    public void Quit() => Display.IsClosing = true;

    public void Dispose()
    {
        if (Latest != this)
        {
            Latest.Dispose();
            return;
        }
        if (isDisposed) return;
        End(isQuitting: true);
        Preferences.Dispose();
        Sounds.Dispose();
        Display.Dispose();
        current = null;
        SynchronizationContext.SetSynchronizationContext(previousContext);
    }

    internal T GetLocal<T>(HostLocal<T> key, Func<T> create)
    {
        if (!locals.TryGetValue(key, out var value)) value = locals.GetOrAdd(key, create());
        return (T)value!;
    }

    internal void SetLocal<T>(HostLocal<T> key, T value) => locals[key] = value;

    private void Frame(double elapsed)
    {
        var startedAt = Stopwatch.GetTimestamp();
        Display.Poll(this);
        Keys.Step();
        Pointers.Step();
        KeyboardFocus.Step();

        Clock.IsGameStopped = !IsFocused.Value;
        Clock.Advance(elapsed);
        context.RunPosted();

        while (Clock.TryBeginFixedStep()) FixedStep();

        Waits.Step();

        Components.Start();
        Components.Update();
        EveryFrame.Publish(Clock.Frame);
        Animations.Step();
        Tweens.Step();
        World.StepEffects();

        Components.LateUpdate();
        LateWaits.Step();

        DestroyQueue.Flush();
        Canvases.Layout();

        Sounds.Step(Clock.FrameDelta);
        Preferences.Step();
        LastFrameWork = Stopwatch.GetElapsedTime(startedAt);
        if (Display.CanDraw) Draw();
        if (isRestartRequested) ReplaceWithNewHost();
    }

    private void FixedStep()
    {
        Components.FixedUpdate();
        EveryFixedStep.Publish(Clock.FixedSteps);
        Overlaps.Step();
    }

    private void Draw()
    {
        if (Canvases.TryDrawPage()) return;
        Overlaps.InterpolatePoses(Clock.FixedStepFraction);
        Display.BeginFrame();
        World.Draw();
        Canvases.Draw();
        Display.EndFrame();
        Overlaps.RestorePoses();
    }

    private void ReplaceWithNewHost()
    {
        End(isQuitting: false);
        Sounds.StopAll();
        latest.Value = new Host(Options, this);
        latest.Value.Start();
    }

    private void Start()
    {
        try { Options.Start?.Invoke(this); }
        catch
        {
            // The constructor throws, so no caller can dispose this host.
            Dispose();
            throw;
        }
    }

    private void End(bool isQuitting)
    {
        isDisposed = true;
        // Stores the text that the player is typing.
        Log.RunGuarded(() => TextField.Edited?.EndEditing());
        Raise(Quitting);
        Raise(Saving);
        if (isQuitting) FinishWork();
        Raise(Closing);
        Log.RunGuarded(lifetime.Cancel);
        Web.Dispose();
        Scenes.DestroyAll();
        DestroyQueue.Flush();
        context.Shutdown();
    }

    private void Raise(Action? handlers)
    {
        foreach (var handler in handlers?.GetInvocationList() ?? []) Log.RunGuarded((Action)handler);
    }

    private void FinishWork()
    {
        // The caller may have replaced them, as test runners do before they dispose a test.
        ambient.Value = this;
        SynchronizationContext.SetSynchronizationContext(context);
        var work = new List<Task>();
        foreach (var handler in Leaving?.GetInvocationList() ?? [])
            Log.RunGuarded(() => work.Add(((Func<Task>)handler)()));
        foreach (var task in work) task.Forget();
        if (work.TrueForAll(task => task.IsCompleted)) return;
        Display.Hide();
        Sounds.StopAll();
        var startTimestamp = Stopwatch.GetTimestamp();
        while (work.Exists(task => !task.IsCompleted) && Stopwatch.GetElapsedTime(startTimestamp) < maxFinalWork)
        {
            context.RunPosted();
            Thread.Sleep(1);
        }
    }
}
