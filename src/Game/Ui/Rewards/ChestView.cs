using Skirmish.Framework.Audio;

namespace Skirmish.Ui.Rewards;

/// <summary>An animated chest. Its template has the key "Chests/" followed by the loot box id.</summary>
public sealed class ChestView : Control
{
    public Control closed = null!, opened = null!;
    public Timeline chestShow = null!, chestIdle = null!, chestOpen = null!;
    public AudioKey openKey;

    public async Task Arrive(CancellationToken token)
    {
        chestShow.Play();
        await Frames.Until(() => !chestShow.IsPlaying, token);
        chestIdle.Play();
    }

    public void Open()
    {
        chestIdle.StopAt(0);
        if (closed.Object.IsActiveSelf) openKey.Play();
        closed.Object.SetActive(false);
        opened.Object.SetActive(true);
        chestOpen.Play();
    }
}
