namespace Skirmish.Battle.Map.Views.Connections;

public sealed record ConnectionViewConfig(LineRendererSettings ConnectionLineRendererSettings);

/// How ways are drawn: dotted, or whole if there is no room between the dots.
public sealed record LineRendererSettings(Gradient Gradient, float Width, float Spacing = 0);
