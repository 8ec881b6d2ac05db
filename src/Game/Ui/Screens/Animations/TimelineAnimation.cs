/*
 * Plays an optional timeline for showing and another for hiding; without a hide timeline, the
 * object is deactivated at once.
 */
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
        // Stops a hide still in progress, so that two timelines do not drive the same screen.
        hideTimeline?.Stop();
        Object.SetActive(true);
        showTimeline.StopAt(0);
        return showTimeline.PlayAsync(isIgnoreLoops: false);
    }

    protected override async Task HideInternal()
    {
        isHiding = true;
        if (hideTimeline != null && Object.IsActive)
        {
            showTimeline?.StopAt(0);
            await hideTimeline.PlayAsync(isIgnoreLoops: false);
        }
        // A show that began during the wait has cleared isHiding, and the reopened screen must
        // stay active. The object may also have been destroyed meanwhile.
        if (isHiding && Object.IsAlive()) Object.SetActive(false);
    }
}
