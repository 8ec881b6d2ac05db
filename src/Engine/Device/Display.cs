namespace Skirmish.Engine.Device;

/// <summary>The output surface: a window or a headless substitute. It survives a host restart.</summary>
public abstract class Display : IDisposable
{
    public const int TargetFrameRate = 60;

    private readonly List<IDisposable> resources = [];

    /// <summary>In pixels.</summary>
    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>Of the monitor, in hertz.</summary>
    public virtual int RefreshRate => TargetFrameRate;

    public bool IsClosing { get; set; }

    /// <summary>Set it to switch. F11 and Alt+Enter do so, too.</summary>
    public ReactiveProperty<bool> IsFullScreen { get; } = new(false);

    /// <summary>The system clipboard's text.</summary>
    public virtual string Clipboard { get; set; } = "";

    /// <summary>When false, frames still update but are not rendered.</summary>
    public virtual bool CanDraw => false;

    /// <summary>Whether the next frame must be drawn even if nothing has changed.</summary>
    public virtual bool NeedsFrame => false;

    /// <summary>Blocks until the next frame is due and returns the seconds since the previous one.</summary>
    public abstract double WaitForFrame();

    /// <summary>Sets the size in pixels. A window gets it some frames later.</summary>
    public abstract void Resize(int width, int height);

    /// <summary>Processes window, pointer and keyboard events.</summary>
    public virtual void Poll(Host host) { }

    /// <summary>Hides the window without closing it.</summary>
    public virtual void Hide() { }

    public virtual void BeginFrame() { }
    public virtual void EndFrame() { }

    /// <summary>
    /// Returns this display's single <typeparamref name="T"/>, created on first use. Use it for GPU resources that must survive a
    /// host restart.
    /// </summary>
    public T GetResource<T>() where T : class, IDisposable, new()
    {
        foreach (var resource in resources)
            if (resource is T existing) return existing;
        var created = new T();
        resources.Add(created);
        return created;
    }

    public virtual void Dispose()
    {
        for (var i = resources.Count - 1; i >= 0; i--) resources[i].Dispose();
        resources.Clear();
    }
}
