/*
 * Each frame refills one shared instance list and one shared effect list for every camera in turn
 * and paints them into the same film, which is shown only after the last camera. Gather must
 * therefore run right before each Paint, since it clears what the previous camera left. Effects
 * are stepped separately from being drawn.
 */
namespace Skirmish.Engine.Rendering;

/// <summary>Culls and draws the world for each camera, before the canvases.</summary>
public sealed class WorldRenderer
{
    private readonly InstanceList instances = new();
    private readonly EffectList effects = new();
    private readonly List<WorldEffect> sortedEffects = [];

    public Surroundings Surroundings { get; set; } = new();

    public Quality Quality { get; set; } = Quality.Medium;

    internal List<Camera> Cameras { get; } = [];
    internal Crowd Crowd { get; } = new();
    internal List<WorldEffect> Effects { get; } = [];

    /// <summary>For visual effects only, so that they do not affect the game's random sequence.</summary>
    internal RandomSource Random { get; } = new(1);

    /// <summary>
    /// One step may remove several effects, so the index is checked against the count again before
    /// each use.
    /// </summary>
    internal void StepEffects()
    {
        // Backwards, because a finished effect may remove itself from the list.
        for (var i = Effects.Count - 1; i >= 0; i--)
            if (i < Effects.Count) Effects[i].Step(Host.Current.Clock);
    }

    internal void Draw()
    {
        var display = Host.Current.Display;
        var painter = display.Part<WorldPainter>();
        // Wrapped before the cast, because a float loses its fine steps as the clock grows.
        var time = (float)(Host.Current.Clock.FrameTime % 3600);

        var (width, height) = ((int)(display.Width * Quality.Scale), (int)(display.Height * Quality.Scale));
        painter.ShadowSize = Quality.ShadowSize;
        painter.IsLowDetail = Quality.IsLowDetail;
        painter.Screen.Begin(width, height, Quality.Samples, Surroundings.Haze);
        // Lowest depth first: the painter gives water only to the first eye, and later eyes lie
        // over earlier ones.
        Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        foreach (var camera in Cameras)
        {
            var view = camera.Eye;
            Gather(view);
            painter.Paint(painter.Screen, view, instances, effects, Surroundings, time);
        }
        painter.Screen.ShowIn(display);
        WorldPainter.Finish(display);
    }

    private void Gather(in Eye view)
    {
        instances.Clear();
        effects.Clear();
        Crowd.Gather(view, instances);
        sortedEffects.Clear();
        foreach (var effect in Effects)
        {
            // Bit n of the mask stands for layer n: with Layers 0b100, an effect on layer 2 gives
            // 1 and stays.
            if ((view.Layers >> effect.Object.Layer & 1) == 0) continue;
            effect.Distance = Vector3.DistanceSquared(view.Position, effect.Transform.Position);
            sortedEffects.Add(effect);
        }
        // Lower orders come first; within one order the farthest does, so that nearer effects are
        // drawn over it. Squared distances sort the same.
        sortedEffects.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : b.Distance.CompareTo(a.Distance));
        foreach (var effect in sortedEffects)
        {
            effect.Gather(instances);
            effect.Draw(effects, view);
        }
    }
}
