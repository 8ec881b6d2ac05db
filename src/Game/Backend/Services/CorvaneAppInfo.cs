using Skirmish.Backend.Services.Logging;

namespace Skirmish.Backend.Services;

/// <summary>What requests tell the server about this game.</summary>
/// <param name="Idfa">The advertising id; null if the player has none.</param>
/// <param name="GetPlayingTime">In seconds.</param>
public sealed record CorvaneAppInfo(
    string AppKey, string AppVersion, string DeviceId, string? Idfa, Func<int> GetLevel, Func<int> GetPlayingTime, ILogger Logger)
{
    public const string SDKVersion = "1.1.12";

    private static readonly HostLocal<CorvaneAppInfo?> instance = new(() => null);

    public static CorvaneAppInfo Instance =>
        instance.Value ?? throw new InvalidOperationException("CorvaneServices are not initialized!");

    public static void SetAppInfo(CorvaneAppInfo info) => instance.Value = info;
}
