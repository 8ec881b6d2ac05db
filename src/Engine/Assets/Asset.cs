namespace Skirmish.Engine.Assets;

/// A loaded thing, held for as long as it is needed. The last holder's release lets it go.
public sealed class Asset<T> : IDisposable
{
    private readonly Action release;
    private bool isReleased;

    internal Asset(string key, T value, Action release)
    {
        Key = key;
        Value = value;
        this.release = release;
    }

    public string Key { get; }
    public T Value { get; }

    public void Dispose()
    {
        if (isReleased) return;
        isReleased = true;
        release();
    }
}
