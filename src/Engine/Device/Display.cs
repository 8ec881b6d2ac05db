namespace Skirmish.Engine.Device;

/// What the player looks at: a window, or nothing at all. It outlives a restart of the host.
public abstract class Display : IDisposable
{
    private readonly List<IDisposable> parts = [];

    /// In pixels.
    public int Width { get; protected set; }
    public int Height { get; protected set; }

    public bool IsClosing { get; set; }

    /// The text that other programs copied last, or can paste next.
    public virtual string Clipboard { get; set; } = "";

    /// Whether frames are drawn; if not, everything else goes on as if they were.
    public virtual bool CanDraw => false;

    /// Waits for the moment of the next frame; the seconds since the last one.
    public abstract double WaitForFrame();

    /// Takes in what happened to the window, the pointer and the keys.
    public virtual void Poll(Host host) { }

    public virtual void BeginFrame() { }
    public virtual void EndFrame() { }

    /// The one thing of its type that belongs to this display, made when first asked for: what lies on the graphics card
    /// stays there while hosts come and go.
    public T Part<T>() where T : class, IDisposable, new()
    {
        foreach (var part in parts)
            if (part is T known) return known;
        var made = new T();
        parts.Add(made);
        return made;
    }

    public virtual void Dispose()
    {
        for (var i = parts.Count - 1; i >= 0; i--) parts[i].Dispose();
        parts.Clear();
    }
}
