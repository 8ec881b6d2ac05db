/*
 * Pairs an owner's required id with an optional progress colour.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Battles;

public sealed record PlayerSetting([property: JsonProperty("id"), RequiredContent] string Id, Color UiProgressColor = default);
