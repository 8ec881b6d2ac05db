using Newtonsoft.Json;

namespace Skirmish.Backend.Nakama;

/// <summary>Identifies the game and the device. The defaults come from <see cref="CrvInject.Services"/>.</summary>
public sealed record CrvApiWriteStorageObjectsRequest
{
    [JsonProperty("idfa")] public string? Idfa { get; init; } = CrvInject.Services?.Idfa;
    [JsonProperty("device_id")] public string? DeviceId { get; init; } = CrvInject.Services?.DeviceId;
    [JsonProperty("app_key")] public string? AppKey { get; init; } = CrvInject.Services?.AppKey;
    [JsonProperty("build_version")] public string? BuildVersion { get; init; } = CrvInject.Services?.AppVersion;
    [JsonProperty("level")] public int Level { get; init; } = CrvInject.Services?.GetLevel() ?? 0;

    /// <summary>The playing time in seconds.</summary>
    [JsonProperty("ptime")] public int PlayingTime { get; init; } = CrvInject.Services?.GetPlayingTime() ?? 0;
}
