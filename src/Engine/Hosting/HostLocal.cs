namespace Skirmish.Engine.Hosting;

/// <summary>
/// A variable with one lazily created value per host. Use it instead of a mutable static field, so that a restart resets it and
/// tests can run in parallel. Worker threads started by the host's code share its value.
/// </summary>
public sealed class HostLocal<T>(Func<T> create)
{
    public T Value
    {
        get => Host.Ambient.GetLocal(this, create);
        set => Host.Ambient.SetLocal(this, value);
    }
}
