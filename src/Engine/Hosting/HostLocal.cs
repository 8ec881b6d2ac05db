namespace Skirmish.Engine.Hosting;

/// A variable that every host has a copy of its own of: what a static field would be if the game could only run once.
public sealed class HostLocal<T>(Func<T> create)
{
    public T Value
    {
        get => Host.Current.Local(this, create);
        set => Host.Current.SetLocal(this, value);
    }
}
