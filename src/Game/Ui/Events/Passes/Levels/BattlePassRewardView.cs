/*
 * Shows one reward as a card that the level list takes from a pool and uses again for other
 * rewards. For each use the list sets the key, the click action, the reward, the state and the
 * parent, so each of these steps must overwrite what the last use left behind. A click hands the
 * card itself to the action, which reads the key back through GetData.
 */
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Events.Passes.Levels;

public readonly record struct BattlePassRewardViewData(int Level, string ColumnId, int RewardIndex);

/// <summary>The card of one reward of a pass.</summary>
public sealed class BattlePassRewardView : Control
{
    public StatefulComponent view = null!;
    public RewardCard card = null!;
    public RewardsViewData rewardsViewData = null!;
    public Func<Sprite> randomTokenIcon = null!;

    /// <summary>Tokens have the colour of their rarity, other rewards that of their column.</summary>
    public IReadOnlyList<Plate> rarityColors = [], columnColors = [];

    private Action<BattlePassRewardView>? onClickAction;
    private BattlePassRewardViewData rewardViewData;

    public Button Button => view.GetButton(ButtonRole.Claim).Button;

    public BattlePassRewardViewData GetData() => rewardViewData;

    public void SetData(BattlePassRewardViewData data) => rewardViewData = data;

    /// <summary>Without an action, the card does not react to the pointer.</summary>
    public void SetOnClickAction(Action<BattlePassRewardView> action)
    {
        onClickAction = action;
        Button.Object.SetActive(true);
    }

    public void SetParent(RectTransform parent)
    {
        // A pooled card may still have the local position and scale of its last use, so both are
        // reset after the move.
        Object.SetParent(parent.Object, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public void RenderReward(IClientReward reward, int columnIndex, UnitViewsStorage unitViews)
    {
        card.Amount.Text =
            reward is ProfileIconReward ? BattlePassUi.Localize(PROFILE_ICON_REWARD_LABEL) : $"{reward.Amount}";
        card.Picture.Sprite = reward switch
        {
            // Only a newer version of the game may have the unit.
            TokenReward => unitViews.GetIcon(reward.Id) ?? randomTokenIcon(),
            RandomRarityTokenReward => randomTokenIcon(),
            ProfileIconReward => StorageLocator.Get<IProfileIconsStorage>()!.GetOrDefault(reward.Id).Icon,
            _ => rewardsViewData.GetData(reward).Icon,
        };
        // A token whose unit is missing from the content fails the guard and falls through to the
        // colour of its column.
        card.Background = reward switch
        {
            TokenReward when Db.Instance.Content.Units.TryGetValue(reward.Id, out var unit) => rarityColors[(int)unit.RareType],
            RandomRarityTokenReward random => rarityColors[(int)RarityNames.Parse(random.RareType)],
            _ => columnColors[columnIndex],
        };
    }

    /// <summary>
    /// The first true flag wins, in the order claimed, locked, available: a reward that is both
    /// locked and available shows as Locked.
    /// </summary>
    public void RenderState(bool isLocked, bool isClaimed, bool isAvailable)
    {
        card.State = isClaimed ? RewardState.Taken
            : isLocked ? RewardState.Locked
            : isAvailable ? RewardState.Ready
            : RewardState.Plain;
        card.Amount.Object.SetActive(!isClaimed);
    }

    /// <summary>
    /// One subscription serves all uses of the card, because the action is looked up at the click.
    /// </summary>
    protected override void OnStarted() => Button.OnClick.Subscribe(_ => onClickAction?.Invoke(this)).UntilDestroyed(this);
}
