using Newtonsoft.Json;

namespace Skirmish.Data;

public sealed record PlayerSetting([property: JsonProperty("id")] string Id);
