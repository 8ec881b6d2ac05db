namespace Skirmish.Publisher.Kit;

/// What the kit knows about the program and the machine.
public sealed record RuntimeInfo
{
    public string version { get; } = typeof(RuntimeInfo).Assembly.GetName().Version!.ToString(3);

    /// The number by which advertisers know a device. A desktop has none, and says so in the usual way.
    public string idfa { get; } = Guid.Empty.ToString();
}
