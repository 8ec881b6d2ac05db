using Newtonsoft.Json;

namespace Skirmish.Backend.Nakama;

/// <summary>Who writes to the storage, as <see cref="CrvInject.Services"/> says when the record is created.</summary>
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
