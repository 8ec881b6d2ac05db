namespace Skirmish.Engine.Audio;

/// Everything that sounds.
public sealed class Sounds : IDisposable
{
    internal Sounds(Sounds? predecessor) { }
    internal void Step() { }
    public void Dispose() { }
}
