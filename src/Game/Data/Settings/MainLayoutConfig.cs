namespace Skirmish.Data.Settings;

/// <summary>The ids of the menu's side buttons, in display order.</summary>
public sealed record MainLayoutConfig
{
    public string[] LeftColumnIds { get; init => field = [.. (value ?? []).OfType<string>()]; } = [];
    public string[] RightColumnIds { get; init => field = [.. (value ?? []).OfType<string>()]; } = [];
    public int LeftColumnMaxSize { get; init; }
    public int RightColumnMaxSize { get; init; }

    /// <summary>The buttons that may be hidden when a column exceeds its maximum size.</summary>
    public string[] ShuffleIds { get; init => field = [.. (value ?? []).OfType<string>()]; } = [];
}
