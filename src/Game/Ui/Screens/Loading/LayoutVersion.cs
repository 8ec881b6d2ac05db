using Newtonsoft.Json;

namespace Skirmish.Ui.Screens.Loading;

/// <summary>Selects a screen's template by the screen's full class name and a zero-based index.</summary>
public sealed record LayoutVersion([property: JsonProperty("id")] string Id, [property: JsonProperty("version")] int Version);
