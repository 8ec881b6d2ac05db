namespace Skirmish.Engine.Rendering;

/// Draws the world as its cameras see it, underneath all screens.
public sealed class WorldRenderer
{
    private readonly InstanceList seen = new();

    /// Light, air and water; a new one changes the whole picture.
    public Surroundings Surroundings { get; set; } = new();

    public Quality Quality { get; set; } = Quality.Medium;

    internal List<Camera> Cameras { get; } = [];
    internal Crowd Crowd { get; } = new();

    internal void StepParticles() { }

    internal void Draw()
    {
        var display = Host.Current.Display;
        var painter = display.Part<WorldPainter>();
        var time = (float)(Host.Current.Clock.FrameTime % 3600);

        painter.Begin(display.Width, display.Height, Quality, Surroundings.Haze);
        Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        foreach (var camera in Cameras)
        {
            var eye = camera.Eye(new Vector2(display.Width, display.Height));
            seen.Clear();
            Crowd.Gather(eye, seen);
            painter.Paint(eye, seen, Surroundings, time);
        }
        painter.End(display.Width, display.Height);
    }
}
