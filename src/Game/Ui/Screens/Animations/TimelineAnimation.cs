using Skirmish.Framework.SceneObjects;

namespace Skirmish.Ui.Screens.Animations;

public sealed class TimelineAnimation : BaseLayoutAnimation
{
    public Timeline? showTimeline, hideTimeline;

    /// <summary>Applies the first frame of <see cref="showTimeline"/> when the screen is created.</summary>
    public bool isEvaluateOnAwake;

    private bool isHiding;

    protected override void OnCreated()
    {
        if (isEvaluateOnAwake) showTimeline?.StopAt(0);
    }

    protected override Task ShowInternal()
    {
        if (showTimeline == null || !Object.IsAlive()) return Task.CompletedTask;
        isHiding = false;
        hideTimeline?.Stop();
        Object.SetActive(true);
        showTimeline.StopAt(0);
        return PlayOnce(showTimeline);
    }

    protected override async Task HideInternal()
    {
        isHiding = true;
        if (hideTimeline != null && Object.IsActive)
        {
            showTimeline?.StopAt(0);
            await PlayOnce(hideTimeline);
        }
        if (isHiding && Object.IsAlive()) Object.SetActive(false);
    }

    // An endless timeline counts as finished after its first loop.
    private static Task PlayOnce(Timeline timeline)
    {
        if (double.IsFinite(timeline.Length)) return timeline.PlayAsync();
        timeline.Play();
        return Frames.Until(() => !timeline.IsPlaying || timeline.Time >= timeline.LoopLength);
    }
}
