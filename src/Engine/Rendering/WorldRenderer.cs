namespace Skirmish.Engine.Rendering;

/// Draws the world as its cameras see it, underneath all screens.
public sealed class WorldRenderer
{
    private readonly InstanceList seen = new();
    private readonly EffectList effects = new();
    private readonly List<WorldEffect> inOrder = [];

    /// Light, air and water; a new one changes the whole picture.
    public Surroundings Surroundings { get; set; } = new();

    public Quality Quality { get; set; } = Quality.Medium;

    internal List<Camera> Cameras { get; } = [];
    internal Crowd Crowd { get; } = new();
    internal List<WorldEffect> Effects { get; } = [];

    /// What chance does for the eye only: however much is on screen, the game's own dice fall alike.
    internal RandomSource Random { get; } = new(1);

    internal void StepEffects()
    {
        // Backwards, because one that ends may leave the list.
        for (var i = Effects.Count - 1; i >= 0; i--)
            if (i < Effects.Count) Effects[i].Step(Host.Current.Clock);
    }

    internal void Draw()
    {
        var display = Host.Current.Display;
        var painter = display.Part<WorldPainter>();
        var time = (float)(Host.Current.Clock.FrameTime % 3600);

        var (width, height) = ((int)(display.Width * Quality.Scale), (int)(display.Height * Quality.Scale));
        painter.ShadowSize = Quality.ShadowSize;
        painter.IsLowDetail = Quality.IsLowDetail;
        painter.Screen.Begin(width, height, Quality.Samples, Surroundings.Haze);
        Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        foreach (var camera in Cameras)
        {
            var eye = camera.Eye;
            Gather(eye);
            painter.Paint(painter.Screen, eye, seen, effects, Surroundings, time);
        }
        painter.Screen.ShowIn(display);
        WorldPainter.Finish(display);
    }

    private void Gather(in Eye eye)
    {
        seen.Clear();
        effects.Clear();
        Crowd.Gather(eye, seen);
        inOrder.Clear();
        foreach (var effect in Effects)
        {
            if ((eye.Layers >> effect.Object.Layer & 1) == 0) continue;
            effect.Distance = Vector3.DistanceSquared(eye.Position, effect.Transform.Position);
            inOrder.Add(effect);
        }
        inOrder.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : b.Distance.CompareTo(a.Distance));
        foreach (var effect in inOrder)
        {
            effect.Gather(seen);
            effect.Draw(effects, eye);
        }
    }
}
