using Skirmish.Framework.Audio;

namespace Skirmish.App.Observers;

/// <summary>Plays the default sound for every click on a control that starts no sound of its own.</summary>
public sealed class ClickSoundObserver : IDisposable
{
    // A screen that the click opens plays its sound within this many frames.
    private const int DelayFrames = 2;

    private static readonly AudioKey clickKey = "ui_tap";

    private readonly IDisposable subscription;

    public ClickSoundObserver()
    {
        var host = Host.Current;
        subscription = host.Pointers.Down
            .Where(finger => host.Canvases.HitTestAt(finger.Position)?.FindInParents<InteractiveControl>() is { IsPressed: true })
            .Select(finger => host.Pointers.Tapped.Where(tapped => tapped == finger)).Switch()
            .Subscribe(_ => PlayIfSilent().Forget());
    }

    public void Dispose() => subscription.Dispose();

    private static async Task PlayIfSilent()
    {
        await Frames.Wait(DelayFrames);
        if (Host.Current.Sounds.FramesSinceLastStart > DelayFrames) clickKey.Play();
    }
}
