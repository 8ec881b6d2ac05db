using Newtonsoft.Json;
using Skirmish.Framework.Tools;

namespace Skirmish.Publisher.Kit;

/// <summary>The state behind <see cref="Halvor"/>: the SDK's start, its configuration and its analytics.</summary>
internal sealed class HvManager
{
    public const int Version = 1;

    private static readonly HostLocal<HvManager> instance = new(() => new HvManager());

    private HalvorGameConfig? gameConfig;

    public static HvManager Instance => instance.Value;

    /// <summary>How often the start was requested. Only the first request counts.</summary>
    public int InitCount { get; private set; }
    public EInitState InitState { get; private set; }
    public float InitializedProgress => (float)InitState / (float)EInitState.Done;

    public HalvorConfig Config { get; private set; } = new();
    public DebugService DebugService { get; } = new();

    /// <summary>Null unless the configuration service has answered, now or at an earlier start.</summary>
    public RemoteConfig? RemoteConfig { get; private set; }

    /// <summary>A new default configuration until the SDK has read one.</summary>
    public HalvorGameConfig GameConfig => gameConfig ?? new HalvorGameConfig();

    public void Initialize(HalvorConfig config)
    {
        if (++InitCount > 1)
        {
            Host.Current.Log.Error("Halvor Initialize method has already been called.");
            return;
        }
        Config = config;
        Start().Forget();
    }

    public void LoadGameConfig() => gameConfig = ConfigFiles.Read(DebugService.SelectedVersion, RemoteConfig);

    public async Task DownloadRemoteConfig()
    {
        var last = RemoteConfig ?? ConfigCache.Read();
        var received = (await ConfigService.DownloadConfig())?.Complete(last);
        RemoteConfig = received ?? last;
        LoadGameConfig();
        if (received != null) Config.remoteConfigUpdated?.Invoke();
    }

    /// <summary>Appends one JSON line to events.jsonl if tracking is enabled and the player consents.</summary>
    public void Track(string call, object? values)
    {
        if (!GameSettings.Current.TrackEvents || !Halvor.GetGdprStatus()
            || Host.Current.Options.UserFolder is not { } folder) return;
        var line = JsonConvert.SerializeObject(new { time = DateTimeOffset.Now, call, values });
        try
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(Path.Combine(folder, "events.jsonl"), line + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DebugTools.LogWarningPool($"Analytics events cannot be written: {error.Message}");
        }
    }

    private async Task Start()
    {
        InitState = EInitState.Platform;
        LoadGameConfig();
        if (ConfigService.IsConfigured)
        {
            InitState = EInitState.RemoteConfig;
            await DownloadRemoteConfig();
            if (Halvor.IsDebugUser()) await DebugService.DownloadVersionList();
        }
        InitState = EInitState.Done;
    }
}
