/*
 * Shows a panel that the player closes by hand in place of a real ad. Create instantiates the
 * prefab and keeps it across scene loads, while OnCreated hides both parts and wires the buttons.
 * Show then stores the callback, and Close hands it the result.
 */
using Skirmish.Framework.SceneObjects;

namespace Skirmish.Publisher.Mocks;

/// <summary>A banner strip and a full-window panel that stand for ads.</summary>
public sealed class MockAds : Component
{
    public Control banner = null!, panel = null!;
    public Label titleText = null!;
    public Button closeButton = null!, breakButton = null!, completeButton = null!;

    private Action<bool>? onClosed;

    public static MockAds Create()
    {
        var ads = Host.Current.Assets.Instantiate<MockAds>("Publisher/MockAds.prefab");
        ads.Object.KeepAcrossSceneLoads();
        return ads;
    }

    /// <summary>The callback receives false if the player breaks off a rewarded ad.</summary>
    public void Show(bool hasReward, Action<bool> onClosed)
    {
        this.onClosed = onClosed;
        titleText.Text = hasReward ? "Rewarded" : "Interstitial";
        breakButton.Object.SetActive(hasReward);
        completeButton.Object.SetActive(hasReward);
        panel.Object.SetActive(true);
    }

    protected override void OnCreated()
    {
        banner.Object.SetActive(false);
        panel.Object.SetActive(false);
        // The close button reports true like the complete button, so an interstitial, which hides
        // the other two, still ends as complete.
        closeButton.OnClick.Merge(completeButton.OnClick).Subscribe(_ => Close(true)).UntilDestroyed(this);
        breakButton.OnClick.Subscribe(_ => Close(false)).UntilDestroyed(this);
    }

    private void Close(bool isComplete)
    {
        // Hide the panel before the callback: if the callback calls Show again, the reverse order
        // would hide the new ad.
        panel.Object.SetActive(false);
        onClosed?.Invoke(isComplete);
    }
}
