namespace Skirmish.Engine.Device;

/// Small things that are kept between runs.
public sealed class Preferences : IDisposable
{
    internal Preferences(string? folder) { }
    public void Dispose() { }
}
