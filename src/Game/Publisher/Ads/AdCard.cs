using Skirmish.Framework.SceneObjects;

namespace Skirmish.Publisher.Ads;

/// <summary>
/// A placeholder ad with a countdown. It pauses the game; a rewarded ad can be skipped, which forfeits the reward.
/// </summary>
public sealed class AdCard : Component
{
    private const float DurationSeconds = 5;

    // Seconds after the countdown until the card closes itself, in case input is blocked.
    private const float AutoCloseSeconds = 30;

    private static readonly HostLocal<SceneObject> cardsRoot = new(() =>
    {
        var root = new SceneObject("TarnWrapperAds");
        root.KeepAcrossSceneLoads();
        return root;
    });

    public Image progress = null!;
    public Label seconds = null!;
    public Button complete = null!, breakOff = null!;

    private Action<bool>? onClosed;
    private float elapsed, previousTimeScale;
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

    protected override void Created() => complete.Object.SetActive(false);

    protected override void Frame()
    {
        if (IsCovered) return;
        elapsed += RealTime.Delta;
        progress.FillAmount = elapsed / DurationSeconds;
        var secondsLeft = Math.Max((int)Math.Ceiling(DurationSeconds - elapsed), 0);
        if (secondsLeft != shownSeconds) seconds.Text = (shownSeconds = secondsLeft) > 0 ? $"{secondsLeft}" : "";
        if (secondsLeft == 0)
        {
            breakOff.Object.SetActive(false);
            complete.Object.SetActive(true);
        }
        if (elapsed > DurationSeconds + AutoCloseSeconds) Close(true);
    }

    private void Open(bool hasReward, Action<bool> onClosed)
    {
        this.onClosed = onClosed;
        breakOff.Object.SetActive(hasReward);
        complete.Clicked.Subscribe(_ => Close(true)).UntilDestroyed(this);
        breakOff.Clicked.Subscribe(_ => Close(false)).UntilDestroyed(this);
        (previousTimeScale, GameTime.Scale) = (GameTime.Scale, 0);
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
