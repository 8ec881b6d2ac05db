namespace Skirmish.Engine.Rendering.Gpu;

/// <summary>Culls and draws the world for each camera, before the canvases.</summary>
public sealed class WorldRenderer
{
    private readonly InstanceList instances = new();
    private readonly EffectList effects = new();
    private WorldEffect[] sortedEffects = new WorldEffect[64];
    private ulong[] sortKeys = new ulong[64];

    public WorldEnvironment WorldEnvironment { get; set; } = new();

    public WorldBend Bend { get; set; }

    public Quality Quality { get; set; } = Quality.Medium;

    /// <summary>Whether objects cast shadows.</summary>
    public bool HasShadows { get; set; } = true;

    /// <summary>Totals of the last drawn frame, over all passes.</summary>
    public int MeshDrawCalls { get; internal set; }
    public long MeshVertices { get; internal set; }

    internal List<Camera> Cameras { get; } = [];
    internal ModelBatches Models { get; } = new();
    internal List<WorldEffect> Effects { get; } = [];

    /// <summary>For visual effects only, so that they do not affect the game's random sequence.</summary>
    internal RandomSource Random { get; } = new(1);

    internal void StepEffects()
    {
        // Backwards, because a finished effect may remove itself from the list.
        for (var i = Effects.Count - 1; i >= 0; i--)
            if (i < Effects.Count) Effects[i].Step(Host.Current.Clock);
    }

    internal void Draw()
    {
        (MeshDrawCalls, MeshVertices) = (0, 0);
        var display = Host.Current.Display;
        var painter = display.GetResource<WorldPainter>();
        var time = (float)(Host.Current.Clock.FrameTime % 3600);

        var (width, height) = ((int)(display.Width * Quality.RenderScale), (int)(display.Height * Quality.RenderScale));
        painter.ShadowMapSize = Quality.ShadowMapSize;
        painter.IsLowDetail = Quality.IsLowDetail;
        painter.HasShadows = HasShadows;
        Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        var background = Cameras.Count > 0 ? EnvironmentOf(Cameras[0]) : WorldEnvironment;
        painter.ScreenTarget.Begin(width, height, Quality.Samples, background.HazeColor);
        foreach (var camera in Cameras)
        {
            var view = camera.View;
            Gather(view);
            painter.Paint(painter.ScreenTarget, view, instances, effects, EnvironmentOf(camera), time);
        }
        painter.Present(display);
        WorldPainter.RestoreGlState(display);
    }

    private WorldEnvironment EnvironmentOf(Camera camera) => camera.Environment ?? WorldEnvironment;

    private void Gather(in CameraView view)
    {
        instances.Clear();
        effects.Clear();
        Models.CollectVisible(view, instances);
        if (sortedEffects.Length < Effects.Count)
            (sortedEffects, sortKeys) = (new WorldEffect[Effects.Count * 2], new ulong[Effects.Count * 2]);
        var count = 0;
        foreach (var effect in Effects)
        {
            if (effect.IsEmpty) continue;
            sortKeys[count] = SortKey(effect.Order, Vector3.DistanceSquared(view.Position, effect.Transform.Position));
            sortedEffects[count++] = effect;
        }
        Array.Sort(sortKeys, sortedEffects, 0, count);
        foreach (var effect in sortedEffects.AsSpan(0, count))
        {
            effect.CollectOpaque(instances);
            effect.Draw(effects, view);
        }
        // Keeps no destroyed effect alive.
        sortedEffects.AsSpan(0, count).Clear();
    }

    // Ascending by order, then by descending distance. The bits of positive floats sort like the floats.
    private static ulong SortKey(int order, float distance) =>
        (ulong)(uint)(order ^ int.MinValue) << 32 | ~BitConverter.SingleToUInt32Bits(distance);
}
