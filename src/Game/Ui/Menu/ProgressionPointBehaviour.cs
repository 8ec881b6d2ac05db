/*
 * Shows one chest level as ready, locked or opened. Render stores the chest, its hint and the time
 * its animation may start; the handlers made once in OnCreated, and those made by Subscribe, read
 * these values when they fire, so they need no renewal after another Render.
 */
using Skirmish.Data.Users;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Menu;

public sealed class ProgressionPointBehaviour : Control, IObservable<UserLevelChest>
{
    public StateView<RewardState> view = null!;
    public Label levelIndexText = null!;
    public Button takeButton = null!;

    /// <summary>Active in place of <see cref="takeButton"/> while the chest is locked or already opened.</summary>
    public Button hintButton = null!;
    public Control chest = null!;
    public Timeline readyToOpenAnimation = null!;

    /// <summary>
    /// The game time from which an earned chest may play its animation; Render sets it anew, which
    /// lets neighbouring points start one after another.
    /// </summary>
    private double readyTime;

    /// <summary>Localized. Says when the chest can be opened.</summary>
    public string Hint { get; private set; } = "";

    /// <summary>Null unless the chest has been earned and is still closed.</summary>
    public UserLevelChest? LevelChest { get; private set; }

    /// <summary>
    /// The chest is looked up at the click, so an observer gets the one rendered last.
    /// </summary>
    public IDisposable Subscribe(IObserver<UserLevelChest> observer) =>
        takeButton.OnClick.Where(_ => LevelChest != null).Select(_ => LevelChest!).Subscribe(observer);

    /// <param name="readyDelay">Seconds until an earned chest starts its animation.</param>
    public void Render(LevelChestProgressionData data, double readyDelay)
    {
        (LevelChest, readyTime) = (data.LevelChest, GameTime.Now + readyDelay);
        // The chest is tested first because an earned chest still counts as closed and would
        // otherwise look locked.
        view.State = LevelChest != null ? RewardState.Ready : data.IsClosed ? RewardState.Plain : RewardState.Taken;
        levelIndexText.Text = Format(BOX_LEVEL_SHORT);
        Hint = Format(LevelChest != null ? "level_chest_ready" : data.IsClosed ? "level_chest_locked" : "level_chest_opened");
        hintButton.Object.SetActive(LevelChest == null);
        takeButton.Object.SetActive(LevelChest != null);
        // The animation may still be running from an earlier Render, for a chest that is now gone.
        readyToOpenAnimation.StopAt(0);

        string Format(string key) => TarnWrapper.LocalizationManager.Format(key, data.LevelIndex);
    }

    protected override void OnCreated()
    {
        hintButton.OnClick.Subscribe(_ => LockedFeedback.Play(chest, Hint)).UntilDestroyed(this);
        // Checked on each frame, so the animation starts over whenever it has ended, until the
        // chest is gone or the point is inactive.
        Frames.Every.Where(_ => IsActive && LevelChest != null && GameTime.Now >= readyTime && !readyToOpenAnimation.IsPlaying)
            .Subscribe(_ => readyToOpenAnimation.Play()).UntilDestroyed(this);
    }
}
