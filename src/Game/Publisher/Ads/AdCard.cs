using Skirmish.Framework.SceneObjects;

namespace Skirmish.Publisher.Ads;

/// <summary>
/// A placeholder ad with a countdown. It pauses the game. A rewarded ad can be skipped, which forfeits the reward, and waits for a
/// click at its end. Any other closes itself.
/// </summary>
public sealed class AdCard : Component
{
    private const float DurationSeconds = 5;

    // Seconds after the countdown until a rewarded ad closes itself, in case input is blocked.
    private const float AutoCloseSeconds = 30;

    private static readonly HostLocal<SceneObject> cardsRoot = new(() =>
    {
        var root = new SceneObject("TarnWrapperAds");
        root.KeepAcrossSceneLoads();
        return root;
    });

    public Image progressBar = null!;
    public Label secondsLabel = null!, waitText = null!;
    public Button closeButton = null!, skipButton = null!;

    private Action<bool>? onClosed;
    private float elapsed, previousTimeScale;
    private bool hasReward;
    private int shownSeconds;

    /// <summary>The callback runs exactly once, with true if the ad was watched to the end.</summary>
    public static void Show(bool hasReward, Action<bool> onClosed)
    {
        if (GameSettings.Current.ShowAds)
            Host.Current.Assets.Instantiate<AdCard>("Publisher/AdCard.prefab", cardsRoot.Value).Open(hasReward, onClosed);
        else onClosed(true);
    }

    // Only the topmost card counts down.
    private bool IsCovered => cardsRoot.Value.Children is { Count: > 1 } cards && cards[^1] != Object;

    protected override void OnCreated() => closeButton.Object.SetActive(false);

    protected override void OnUpdate()
    {
        if (IsCovered) return;
        elapsed += RealTime.Delta;
        progressBar.FillAmount = elapsed / DurationSeconds;
        var secondsLeft = Math.Max((int)Math.Ceiling(DurationSeconds - elapsed), 0);
        if (secondsLeft != shownSeconds) secondsLabel.Text = (shownSeconds = secondsLeft) > 0 ? $"{secondsLeft}" : "";
        if (secondsLeft == 0)
        {
            skipButton.Object.SetActive(false);
            closeButton.Object.SetActive(hasReward);
        }
        if (elapsed > DurationSeconds + (hasReward ? AutoCloseSeconds : 0)) Close(true);
    }

    private void Open(bool hasReward, Action<bool> onClosed)
    {
        (this.hasReward, this.onClosed) = (hasReward, onClosed);
        skipButton.Object.SetActive(hasReward);
        waitText.Object.SetActive(!hasReward);
        closeButton.OnClick.Subscribe(_ => Close(true)).UntilDestroyed(this);
        skipButton.OnClick.Subscribe(_ => Close(false)).UntilDestroyed(this);
        previousTimeScale = GameTime.Scale;
        GameTime.Scale = 0;
    }

    private void Close(bool isComplete)
    {
        if (onClosed is not { } callback) return;
        onClosed = null;
        GameTime.Scale = previousTimeScale;
        Object.Destroy();
        callback(isComplete);
    }
}
