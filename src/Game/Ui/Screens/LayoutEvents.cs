namespace Skirmish.Ui.Screens;

public readonly record struct OpenLayoutData(BaseLayout Layout);

public readonly record struct CloseLayoutData(BaseLayout Layout);

/// <summary>Emitted by <see cref="UiController"/> when a non-individual screen has closed.</summary>
public sealed record LayoutClosedEventData(BaseLayout Layout);
