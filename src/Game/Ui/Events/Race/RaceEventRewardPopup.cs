/*
 * Keeps a growing pool of reward cells. Setup fills as many as there are rewards to show, and Open
 * then activates the popup and starts its animations. Activation also subscribes to pointer
 * presses, and that subscription lasts until the popup is disabled.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Tweening;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Events.Race;

/// <summary>Lists the rewards of a stage. A press anywhere closes it.</summary>
public sealed class RaceEventRewardPopup : Control
{
    public Control raceEventRewardPopCeilParent = null!;
    public RaceEventRewardPopCeil raceEventRewardPopCeilPrefab = null!;
    public BaseTweenerBehaviour[] openRewardInfoPopupAnimations = [];

    private readonly List<RaceEventRewardPopCeil> raceEventRewardPopCells = [];

    public void Setup(IEnumerable<IReward> rewards, RewardsViewData viewData)
    {
        // Rewards of other kinds get no cell.
        var shown = rewards.OfType<IClientReward>().ToList();
        // Cells are added but not removed: after a list of 5, a list of 3 reuses the first three
        // cells and hides the other two.
        while (raceEventRewardPopCells.Count < shown.Count)
            raceEventRewardPopCells.Add(raceEventRewardPopCeilPrefab.Instantiate(raceEventRewardPopCeilParent.Object));
        foreach (var (index, cell) in raceEventRewardPopCells.Index())
        {
            cell.Object.SetActive(index < shown.Count);
            if (index < shown.Count) cell.Setup(viewData.GetData(shown[index]).Icon, shown[index].Amount);
        }
    }

    public void Open()
    {
        Object.SetActive(true);
        foreach (var tweener in openRewardInfoPopupAnimations) tweener.Animate();
    }

    public void Close() => Object.SetActive(false);

    protected override void OnEnabled() => Host.Current.Pointers.Down.Subscribe(_ => Close()).UntilDisabled(this);
}
