namespace Skirmish.Engine.Animation;

/// A clip and the parts of one object that it moves.
public sealed class BoundClip
{
    private readonly List<ClipTrack.Bound> tracks = [];

    internal BoundClip(Clip clip, SceneObject root)
    {
        foreach (var track in clip.Tracks)
        {
            if (track.Bind(root) is { } bound) tracks.Add(bound);
            else Host.Current.Log.Warning($"Clip \"{clip.Name}\" has nothing to move at \"{track.Path}\" of {root.Path}.");
        }
    }

    /// Shows the object as it is at a time of the clip; a weight below 1 leaves that much of what `Hold` has seen.
    public void Sample(double time, float weight = 1)
    {
        foreach (var track in tracks) track.Show((float)time, weight);
    }

    /// Remembers how things are now, to fade from there.
    public void Hold()
    {
        foreach (var track in tracks) track.Hold();
    }
}
