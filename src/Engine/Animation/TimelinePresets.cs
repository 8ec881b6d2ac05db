namespace Skirmish.Engine.Animation;

/// <summary>Common timelines for templates. Without a target, a timeline animates the object that it is attached to.</summary>
public static class TimelinePresets
{
    public static Timeline Pop(Component? target = null, float from = 0.9f, double seconds = 0.2) =>
        new(timeline => (target ?? timeline).Transform.PopIn(from, seconds));

    public static Timeline Pulse(Component? target = null, float from = 0.9f, double seconds = 0.6) =>
        new(timeline => (target ?? timeline).Transform.Pulse(from, seconds));

    public static Timeline Drop(Component? target = null, float height = 300, double seconds = 0.4) =>
        new(timeline => (target ?? timeline).Transform.DropIn(height, seconds));

    public static Timeline Shake(Component? target = null, float distance = 20, double seconds = 0.4) =>
        new(timeline => (target ?? timeline).Transform.Shake(distance, seconds));

    /// <summary>Activates the target for the duration. It is also deactivated if playback stops early.</summary>
    public static Timeline ShowFor(Component target, double seconds)
    {
        var timeline = new Timeline(_ => target.Object.ShowFor(seconds));
        timeline.Ended.Where(_ => target.IsAlive()).Subscribe(_ => target.Object.SetActive(false));
        return timeline;
    }
}
