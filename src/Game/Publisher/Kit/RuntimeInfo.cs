namespace Skirmish.Publisher.Kit;

/// <summary>Application and device information exposed by the publisher SDK.</summary>
public sealed record RuntimeInfo
{
    public string version { get; } = typeof(RuntimeInfo).Assembly.GetName().Version!.ToString(3);

    /// <summary>The advertising id. All zeros means unavailable, as always on desktop.</summary>
    public string idfa { get; } = Guid.Empty.ToString();
}
