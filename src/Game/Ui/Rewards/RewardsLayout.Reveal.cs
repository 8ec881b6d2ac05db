/*
 * Chooses and runs the animation that precedes the result. With a loot box id, a chest arrives,
 * waits for a click and drops the rewards one by one; the open-immediately button reduces this to
 * new units and relics. Without an id there is no chest, and new units are presented directly,
 * after sparks for a SparksRewardData. The paths share the rewards list, which StartAnimation
 * reorders, and pass on one token that ends their waits.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Rewards;

// The animations before the result. RewardsLayout.Drop.cs plays a single reward.
public sealed partial class RewardsLayout
{
    public float sparksAnimationDuration = 1.8f, sparksDestroyDelay = 1.8f;
    public Func<Control> sparksParticlePrefab = null!;
    public Control chestParent = null!, chestResultPoint = null!, counterBlock = null!;
    public Label rewardsCounter = null!, openHintText = null!;

    /// <summary>
    /// Null unless a loot box is being opened, so the drop animations check it before use.
    /// </summary>
    private ChestView? chest;

    private Task Reveal(RewardsData data, CancellationToken token)
    {
        if (!string.IsNullOrWhiteSpace(data.LootBoxId)) return StartAnimation(data.LootBoxId, token);
        foreach (var part in new[] { openImmediatelyButton, counterBlock, pressToContinueText }) part.Object.SetActive(false);
        return data is SparksRewardData ? ShowSparksAnimation(token) : ShowNewUnitsAnimation(token);
    }

    private async Task StartAnimation(string lootBoxId, CancellationToken token)
    {
        chest = LoadChest(lootBoxId);
        await Frames.Next(token);
        await chest.Arrive(token);
        openHintText.Object.SetActive(true);
        // False comes from a click anywhere on the skip button and plays each drop; true comes
        // from the open-immediately button.
        var isOpenNow = await skipButton.OnClick.Select(_ => false).Merge(openImmediatelyButton.OnClick.Select(_ => true))
            .WaitForValue(token);
        openImmediatelyButton.Object.SetActive(false);
        openHintText.Object.SetActive(false);
        // AnimateRewardDrop listens to the same skip button. The extra frame keeps the click that
        // opened the chest from also skipping the first drop.
        await Frames.Next(token);

        // True sorts above false and the sort is stable: coins, new unit, tokens become new unit,
        // coins, tokens. ShowNewUnitsOnly relies on this, as it stops at the first reward that is
        // not new.
        rewards = [.. rewards.OrderByDescending(IsNew)];
        await (isOpenNow ? ShowNewUnitsOnly(token) : AnimateRewardsDrop(rewards, token));
    }

    private ChestView LoadChest(string id) =>
        Host.Current.Assets.Get<ChestView>($"Chests/{id}").Instantiate(chestParent.Object);

    private Task ShowNewUnitsOnly(CancellationToken token) => AnimateRewardsDrop([.. rewards.TakeWhile(IsNew)], token);

    private async Task AnimateRewardsDrop(List<IClientReward> dropped, CancellationToken token)
    {
        foreach (var (index, reward) in dropped.Index())
        {
            // Counts what is left of the whole list, even if only new units are dropped. Three
            // rewards give 2, 1 and 0, and at 0 the counter is hidden.
            var left = rewards.Count - 1 - index;
            rewardsCounter.Text = $"{left}";
            counterBlock.Object.SetActive(left > 0);
            await AnimateRewardDrop(reward, CreateDropCard(reward), IsNew(reward), token);
        }
    }

    private async Task ShowSparksAnimation(CancellationToken token)
    {
        var sparks = sparksParticlePrefab();
        animationCardsBlock.Has(sparks);
        // Runs apart from the wait below, so the sparks may outlast it and overlap the first unit
        // if the destroy delay is longer.
        Tween.Wait(sparksDestroyDelay).WithTarget(sparks).OnComplete(() => sparks.Object.Destroy());
        await GameTime.Delay(sparksAnimationDuration, token);
        await ShowNewUnitsAnimation(token);
    }

    private async Task ShowNewUnitsAnimation(CancellationToken token)
    {
        // Several rewards for the same unit lead to one presentation. ToList fixes the selection
        // before the first screen opens, since the filter reads the current value of IsNewReward.
        var tokens = rewards.OfType<TokenReward>().Where(ShouldShowNewUnitAnimation).DistinctBy(reward => reward.Id);
        foreach (var reward in tokens.ToList())
            await ShowRewardDropWithoutChest(reward, token);
    }

    /// <summary>
    /// The card still starts from chestParent, although no chest stands there.
    /// </summary>
    private Task ShowRewardDropWithoutChest(TokenReward reward, CancellationToken token) =>
        ShowNewUnitFullDisplay(reward, CreateShiftCardIfNeeded(reward), token);

    private bool IsNew(IClientReward reward) => reward is TokenReward token && ShouldShowNewUnitAnimation(token);

    // A relic is presented every time.
    private bool ShouldShowNewUnitAnimation(TokenReward token) => IsNewUnitReward(token) || IsRelicToken(token);

    private bool IsNewUnitReward(TokenReward token) => commonUiDataCache.UnitsViewService.Units[token.Id].IsNewReward.Value;

    private static bool IsRelicToken(TokenReward token) => GetRarity(token) == RareType.Relic;

    /// <summary>Rewards that are not tokens count as common.</summary>
    private static RareType GetRarity(IClientReward reward) =>
        reward is TokenReward ? Db.Instance.Content.Units[reward.Id].RareType : RareType.Common;
}
