using Skirmish.Backend.Services.Logging;

namespace Skirmish.Backend.Services;

/// <summary>What requests tell the server about this game. <see cref="CorvaneServices"/> fills it.</summary>
public sealed class CorvaneAppInfo
{
    private static readonly HostLocal<CorvaneAppInfo> instance = new(() => new CorvaneAppInfo());

    private Func<int>? getLevel, getPlayingTime;

    private CorvaneAppInfo() { }

    public static CorvaneAppInfo Instance => instance.Value;

    public string SDKVersion => "1.1.12";

    public string AppKey { get; private set; } = "";
    public string AppVersion { get; private set; } = "";
    public string DeviceId { get; private set; } = "";

    /// <summary>The advertising id; null if the player has none.</summary>
    public string? Idfa { get; private set; }

    public ILogger? Logger { get; private set; }

    /// <param name="appKey">The game's id at the server.</param>
    /// <param name="appVersion">The version of the game.</param>
    /// <param name="deviceId">The id of this computer.</param>
    /// <param name="idfa">The advertising id.</param>
    /// <param name="getLevel">Returns the player's level.</param>
    /// <param name="getPTime">Returns the playing time in seconds.</param>
    /// <param name="logger">Gets the messages of all services.</param>
    public void SetAppInfo(
        string appKey, string appVersion, string deviceId, string? idfa, Func<int>? getLevel, Func<int>? getPTime,
        ILogger? logger)
    {
        (AppKey, AppVersion, DeviceId, Idfa, Logger) = (appKey, appVersion, deviceId, idfa, logger);
        this.getLevel = getLevel;
        getPlayingTime = getPTime;
    }

    public int GetLevel() => getLevel?.Invoke() ?? 0;

    /// <summary>In seconds.</summary>
    public int GetPlayingTime() => getPlayingTime?.Invoke() ?? 0;

    public string GetRequiredAppKey() =>
        AppKey is { Length: > 0 } key ? key : throw new NullReferenceException("AppKey is null or empty.");
}
