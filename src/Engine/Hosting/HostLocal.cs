namespace Skirmish.Engine.Hosting;

/// <summary>
/// A variable with one lazily created value per host. Use it instead of a mutable static field, so that a restart resets it and
/// tests can run in parallel.
/// </summary>
public sealed class HostLocal<T>(Func<T> create)
{
    public T Value
    {
        get => Host.Current.GetLocal(this, create);
        set => Host.Current.SetLocal(this, value);
    }
}
