/*
 * Keeps one reachable flag up to date by requesting a configured address, and raises an event when
 * the flag flips. Start-up, regained focus, a change of the network adapters and the age of the
 * last result all lead to CheckInternetReachability, which lets only one probe run at a time.
 * RunProbe is the only place that changes the flag and the time of the last probe. Initialize must
 * be called to start the periodic ticks, and Dispose ends them.
 */
using System.Reactive.Disposables;
using Skirmish.Engine.Device;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Publisher;

namespace Skirmish.Backend.Services;

public sealed class InternetReachabilityService : IInternetReachabilityService
{
    private const string Tag = "InternetReachability";

    private readonly Host host = Host.Current;
    private readonly IDatetimeService datetimeService;
    private readonly IInternetReachabilityConfig config;
    private readonly CompositeDisposable subscriptions = [];
    /// <summary>
    /// isCheckActive gates only the periodic ticks; a direct call still probes.
    /// </summary>
    private bool isCheckActive = true, isFailureLogged;
    /// <summary>
    /// Unix seconds at the end of the last probe. It starts at 0, so without a start-up probe the
    /// first tick is already due.
    /// </summary>
    private long lastCheckTime;
    /// <summary>
    /// Not null only while a probe runs; callers arriving then share its task.
    /// </summary>
    private TaskCompletionSource<bool>? checkInternetReachabilityCompletionSource;

    public InternetReachabilityService(IDatetimeService datetimeService, IInternetReachabilityConfig? config = null)
    {
        this.datetimeService = datetimeService;
        this.config = config ?? InternetReachabilityConfig.Default;
        NetworkReachability = DeviceReachability;
        // The first value is skipped, so only later focus changes reach the handler.
        host.IsFocused.Skip(1).Subscribe(FocusChangedHandler).AddTo(subscriptions);
        host.Quitting += QuitHandler;
    }

    public event Action<bool>? InternetReachabilityChanged;

    public bool IsInternetReachable { get; private set; }

    /// <summary>The state of the device's network adapters at the last tick.</summary>
    public NetworkReachability NetworkReachability { get; private set; }

    // Querying the adapters is slow, and without a probe address their state changes nothing.
    private NetworkReachability DeviceReachability => config.CheckUrl.Length == 0 || host.DeviceInfo.IsNetworkAvailable
        ? NetworkReachability.ReachableViaLocalAreaNetwork
        : NetworkReachability.NotReachable;

    private long Now => datetimeService.NowOffset.ToUnixTimeSeconds();

    public async Task Initialize()
    {
        if (config.CanCheckOnAppStart)
        {
            DevLog.Log(Tag, "Initialize - check on app start");
            // Awaited before the ticks are subscribed, so they begin only after the first result.
            await CheckInternetReachability();
        }
        if (!config.CanCheckPeriodic) return;
        DevLog.Log(Tag, "Initialize - start periodic check");
        GameTime.Every(config.IntervalPeriodicUpdate).Subscribe(_ => PeriodicUpdate()).AddTo(subscriptions);
    }

    public Task<bool> CheckInternetReachability()
    {
        var source = checkInternetReachabilityCompletionSource;
        if (source == null)
        {
            // Stored before RunProbe starts, because with an empty address the probe finishes
            // synchronously and clears the field. Storing it afterwards would leave a completed
            // source there, and no probe would ever start again. The local variable still holds
            // the source to return.
            source = checkInternetReachabilityCompletionSource = new TaskCompletionSource<bool>();
            RunProbe(source).Forget();
        }
        return source.Task.ForAwaiter();
    }

    public void Dispose()
    {
        subscriptions.Dispose();
        host.Quitting -= QuitHandler;
    }

    private async Task RunProbe(TaskCompletionSource<bool> completion)
    {
        bool isReachable;
        string url;
        do
        {
            url = config.CheckUrl;
            isReachable = await SendRequest();
        }
        // A developer can choose another server meanwhile.
        while (url != config.CheckUrl);
        lastCheckTime = Now;
        if (isReachable != IsInternetReachable)
        {
            // Set before the event, so that handlers reading the property see the new value.
            IsInternetReachable = isReachable;
            host.Log.RunGuarded(() => InternetReachabilityChanged?.Invoke(isReachable));
        }
        // Cleared before the result is set, because continuations can run inside SetResult. One
        // that asks for another check then starts a new probe instead of getting this finished
        // one.
        checkInternetReachabilityCompletionSource = null;
        completion.SetResult(IsInternetReachable);
    }

    private async Task<bool> SendRequest()
    {
        if (config.CheckUrl.Length == 0) return true;
        try
        {
            var reply = await host.Web.Get(config.CheckUrl, config.CheckTimeout);
            if (reply.IsOk)
            {
                DevLog.Log(Tag, $"Web Request result: {reply.Result}");
                return true;
            }
            // A 404 is reported as a server problem, but a 503 or a missing answer goes to
            // LogFailure. All of them count as unreachable.
            if (reply.Result == WebResult.NotSecure)
                ServerProblems.Report($"{config.CheckUrl} has no trusted certificate or does not speak https: {reply.Error}");
            else if (reply.Status is >= 400 and < 500) ServerProblems.Report($"{config.CheckUrl} answers {reply.Error}.");
            else LogFailure(reply.Error);
        }
        catch (Exception error) when (!host.Token.IsCancellationRequested) { DevLog.Log(Tag, error.Message); }
        DevLog.Log(Tag, "No internet connection.");
        return false;
    }

    /// <summary>Once in a run, because a player can be offline for hours. A wrong host name or port looks the same.</summary>
    private void LogFailure(string error)
    {
        if (isFailureLogged) return;
        isFailureLogged = true;
        host.Log.Warning($"{config.CheckUrl} does not answer: {error}");
    }

    private void PeriodicUpdate()
    {
        if (!isCheckActive) return;
        UpdateCheckEngine();
        UpdateCheckAuto();
    }

    private void UpdateCheckEngine()
    {
        var current = DeviceReachability;
        if (current == NetworkReachability) return;
        DevLog.Log(Tag, "Network reachability changed.");
        // Stored at once, so that the next tick does not take the same change for a new one.
        NetworkReachability = current;
        CheckInternetReachability().Forget();
    }

    private void UpdateCheckAuto()
    {
        var interval = IsInternetReachable ? config.CheckIntervalReachable : config.CheckIntervalUnreachable;
        // With the defaults, a probe that failed at second 100 is repeated from second 105. During
        // a slow probe the time stays old, but further ticks only join it.
        if (Now - lastCheckTime >= interval) CheckInternetReachability().Forget();
    }

    private void FocusChangedHandler(bool hasFocus)
    {
        // Losing focus pauses the ticks; regaining it resumes them even if the focus probe is
        // switched off.
        isCheckActive = hasFocus;
        if (hasFocus && config.CanCanCheckOnAppFocus) CheckInternetReachability().Forget();
    }

    private void QuitHandler() => isCheckActive = false;
}
