namespace Skirmish.Engine.Assets;

/// <summary>A reference-counted handle to a loaded asset. Disposing the last handle unloads the asset.</summary>
public sealed class AssetHandle<T> : IDisposable
{
    private readonly Action release;
    private bool isReleased;

    internal AssetHandle(string key, T value, Action release)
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
