using System.Globalization;
using Skirmish.Data.Users;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Menu;

public sealed class ProgressionPointBehaviour : Control, IObservable<UserLevelChest>
{
    public StateView<RewardState> view = null!;
    public Label levelIndexText = null!;
    public Button takeButton = null!;
    public Timeline readyToOpenAnimation = null!;

    private double readyTime;

    /// <summary>Null unless the chest has been earned and is still closed.</summary>
    public UserLevelChest? LevelChest { get; private set; }

    public IDisposable Subscribe(IObserver<UserLevelChest> observer) =>
        takeButton.OnClick.Where(_ => LevelChest != null).Select(_ => LevelChest!).Subscribe(observer);

    /// <param name="readyDelay">Seconds until an earned chest starts its animation.</param>
    public void Render(LevelChestProgressionData data, double readyDelay)
    {
        (LevelChest, readyTime) = (data.LevelChest, GameTime.Now + readyDelay);
        view.State = LevelChest != null ? RewardState.Ready : data.IsClosed ? RewardState.Plain : RewardState.Taken;
        levelIndexText.Text = string.Format(
            CultureInfo.InvariantCulture, TarnWrapper.LocalizationManager.GetLocalizedString(BOX_LEVEL_SHORT), data.LevelIndex);
        takeButton.Object.SetActive(LevelChest != null);
        readyToOpenAnimation.StopAt(0);
    }

    protected override void OnCreated() => Frames.Every
        .Where(_ => IsActive && LevelChest != null && GameTime.Now >= readyTime && !readyToOpenAnimation.IsPlaying)
        .Subscribe(_ => readyToOpenAnimation.Play()).UntilDestroyed(this);
}
