namespace Skirmish.Ui.Toolkit.Stateful.States;

/// <summary>Applies the states of one view and samples the clips that they start.</summary>
public sealed partial class StateProcessor(StatefulComponent view)
{
    private readonly List<StateAnimationInfo> animations = [];
    private readonly List<StateReference> nodes = [];

    /// <summary>Applies the ancestors, then the state. Returns the length of the longest non-looping clip in seconds.</summary>
    public float Apply(StateReference state)
    {
        // A change can apply another state of the same view, which must not disturb this search result.
        var parents = nodes.Count == 0 ? nodes : [];
        parents.AddRange(NodesSearcher.GetParents(state, view));
        try
        {
            var duration = 0f;
            foreach (var parent in parents) duration = Math.Max(duration, ApplyState(parent));
            return Math.Max(duration, ApplyState(state));
        }
        finally { parents.Clear(); }
    }

    public void OnUpdate()
    {
        foreach (var state in view.States) HandleStateAnimations(state);
        if (view.InitialState != null) HandleStateAnimations(view.InitialState);
        foreach (var animation in animations) animation.OnUpdate();
        animations.RemoveAll(static animation => animation.IsFinished);
    }

    public void HandleStateAnimations(StateReference state) => state.HandleScheduledStates(this);

    /// <summary>Starts a clip, replacing the same clip on the same target.</summary>
    public void Run(StateAnimationInfo info)
    {
        Stop(info);
        animations.Add(info);
    }

    /// <summary>The clip is sampled once more, at its end.</summary>
    public void Stop(StateAnimationInfo info)
    {
        foreach (var running in animations)
            if (running.Clip == info.Clip && running.Target == info.Target) running.IsFinished = true;
    }

    private static float ApplyState(StateReference state)
    {
        var duration = 0f;
        foreach (var change in state.Description)
            if (!change.IsEmpty) duration = Math.Max(duration, Apply(state, change));
        return duration;
    }
}
