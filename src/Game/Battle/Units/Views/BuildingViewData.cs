using Skirmish.Battle.Map.Views.Tiles;

namespace Skirmish.Battle.Units.Views;

/// <summary>One owner's building colours: the power label's foreground and background, the model tint and the tile.</summary>
public sealed record BuildingViewData(
    Color PowerForegroundColor, Color PowerBackgroundColor, Color Material, TileViewData TileViewData);
