namespace Skirmish.Engine.Animation.Clips;

/// <summary>A clip whose tracks are resolved against one object tree.</summary>
public sealed class BoundClip
{
    private readonly List<ClipTrack.Binding> tracks = [];

    internal BoundClip(AnimationClip clip, SceneObject root)
    {
        foreach (var track in clip.Tracks)
        {
            if (track.Bind(root) is { } bound) tracks.Add(bound);
            else Host.Current.Log.Warning($"Clip \"{clip.Name}\" has no target at \"{track.Path}\" of {root.Path}.");
        }
    }

    /// <summary>
    /// Applies the clip's values at a time. A weight below 1 blends them with the values saved by <see cref="CaptureFadeStart"/>.
    /// </summary>
    public void Sample(double time, float weight = 1)
    {
        foreach (var track in tracks) track.Apply((float)time, weight);
    }

    /// <summary>Saves the current values as the start of a cross-fade.</summary>
    public void CaptureFadeStart()
    {
        foreach (var track in tracks) track.CaptureFadeStart();
    }
}
