namespace Skirmish.Battle.Map.Views.Connections;

public sealed record ConnectionViewConfig(LineRendererSettings ConnectionLineRendererSettings);

/// How ways are drawn. Without a gap between its dashes, a line is whole.
public sealed record LineRendererSettings(Gradient Gradient, float Width, float Dash = 0, float Gap = 0);
