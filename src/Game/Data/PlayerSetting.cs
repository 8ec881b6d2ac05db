/*
 * Pairs an id, required in content, with an optional progress color.
 */
using Newtonsoft.Json;

namespace Skirmish.Data;

public sealed record PlayerSetting([property: JsonProperty("id"), RequiredContent] string Id, Color UiProgressColor = default);
