using Skirmish.Framework.SceneObjects;

namespace Skirmish.Publisher.Ads;

/// Stands for an advertisement: a short break that the player sees through to its end or, where that costs a reward,
/// breaks off. The game stands still meanwhile, as it does behind a real one.
public sealed class AdCard : Component
{
    private const float Length = 5;

    // Should something keep the player from pressing, the card still goes away.
    private const float Patience = 30;

    private static readonly HostLocal<SceneObject> shelf = new(() =>
    {
        var kept = new SceneObject("TarnWrapperAds");
        kept.KeepAcrossSceneLoads();
        return kept;
    });

    public Image progress = null!;
    public Label seconds = null!;
    public Button complete = null!, breakOff = null!;

    private Action<bool>? answer;
    private float elapsed, gameSpeed;
    private int shownSeconds;

    /// The answer comes exactly once: whether the player stayed to the end.
    public static void Show(bool hasReward, Action<bool> answer)
    {
        if (GameSettings.Current.ShowAds)
            Host.Current.Assets.Instantiate<AdCard>("Publisher/AdCard.prefab", shelf.Value).Open(hasReward, answer);
        else answer(true);
    }

    // The one below waits for the one above.
    private bool IsCovered => shelf.Value.Children is { Count: > 1 } cards && cards[^1] != Object;

    protected override void Created() => complete.Object.SetActive(false);

    protected override void Frame()
    {
        if (IsCovered) return;
        elapsed += RealTime.Delta;
        progress.FillAmount = elapsed / Length;
        var left = Math.Max((int)Math.Ceiling(Length - elapsed), 0);
        if (left != shownSeconds) seconds.Text = (shownSeconds = left) > 0 ? $"{left}" : "";
        if (left == 0)
        {
            breakOff.Object.SetActive(false);
            complete.Object.SetActive(true);
        }
        if (elapsed > Length + Patience) Close(true);
    }

    private void Open(bool hasReward, Action<bool> answer)
    {
        this.answer = answer;
        breakOff.Object.SetActive(hasReward);
        complete.Clicked.Subscribe(_ => Close(true)).UntilDestroyed(this);
        breakOff.Clicked.Subscribe(_ => Close(false)).UntilDestroyed(this);
        (gameSpeed, GameTime.Scale) = (GameTime.Scale, 0);
    }

    private void Close(bool isComplete)
    {
        if (answer is not { } waitingForIt) return;
        answer = null;
        GameTime.Scale = gameSpeed;
        Object.Destroy();
        waitingForIt(isComplete);
    }
}
