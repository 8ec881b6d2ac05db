using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;

namespace Skirmish.Ui.Rewards;

// The animations before the result.
public sealed partial class RewardsLayout
{
    private const float CardStaySeconds = 0.3f, SkippedCardSeconds = 0.2f;

    public float shiftCardMoveDuration, textAnimationDuration, dropCardScale, sparksAnimationDuration = 1.8f;
    public int shiftCardFramesDelay;
    public Control chestParent = null!, chestResultPoint = null!, shiftCardTarget = null!, counterBlock = null!, sparks = null!;
    public Label rewardsCounter = null!, dropNameText = null!, openHintText = null!;
    public Control dropLight = null!;
    public UnitRaritiesData rarityData = null!;
    public AudioKey dropKey;

    private ChestView? chest;

    private async Task Reveal(RewardsData data, CancellationToken token)
    {
        sparks.Object.SetActive(data is SparksRewardData && string.IsNullOrWhiteSpace(data.LootBoxId));
        if (!string.IsNullOrWhiteSpace(data.LootBoxId))
        {
            await StartAnimation(data.LootBoxId, token);
            return;
        }

        foreach (var part in new[] { openImmediatelyButton, counterBlock, pressToContinueText }) part.Object.SetActive(false);
        if (sparks.Object.IsActiveSelf) await GameTime.Delay(sparksAnimationDuration, token);
        foreach (var reward in rewards.Where(IsNew).DistinctBy(reward => reward.Id).ToList()) await DropNewUnit(reward, token);
    }

    private async Task StartAnimation(string lootBoxId, CancellationToken token)
    {
        chest = Host.Current.Assets.Get<ChestView>($"Chests/{lootBoxId}").Instantiate(chestParent.Object);
        await Frames.Next(token);
        await chest.Arrive(token);
        openHintText.Object.SetActive(true);
        var isOpenNow = await skipButton.OnClick.Select(_ => false).Merge(openImmediatelyButton.OnClick.Select(_ => true))
            .WaitForValue(token);
        openImmediatelyButton.Object.SetActive(false);
        openHintText.Object.SetActive(false);
        await Frames.Next(token);

        rewards = [.. rewards.OrderByDescending(IsNew)];
        foreach (var (index, reward) in rewards.Index())
        {
            if (isOpenNow && !IsNew(reward)) break;
            rewardsCounter.Text = $"{rewards.Count - 1 - index}";
            counterBlock.Object.SetActive(index < rewards.Count - 1);
            chest.Open();
            await (IsNew(reward) ? DropNewUnit(reward, token) : DropReward(reward, token));
        }
    }

    // A click cuts the drop short.
    private async Task DropReward(IClientReward reward, CancellationToken token)
    {
        using var skip = CancellationTokenSource.CreateLinkedTokenSource(token);
        using var click = skipButton.OnClick.Take(1).Subscribe(_ => skip.Cancel());
        var card = CreateDropCard(reward);
        try
        {
            card.SetFill(0);
            await FlyOut(reward, card, skip.Token);
            card.AnimateFill();
            if (reward is TokenReward) ShowUnitName(Db.Instance.Content.Units[reward.Id]);
            await GameTime.Delay(textAnimationDuration + CardStaySeconds, skip.Token);
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            Tween.KillAll(card.Transform);
            card.SetFill(1);
            card.Scaled(dropCardScale).Transform.Position = shiftCardTarget.Transform.Position;
            await GameTime.Delay(SkippedCardSeconds, token);
        }

        CleanupAfterAnimation(card);
    }

    private void ShowUnitName(UnitData unit)
    {
        var texts = commonUiData.LocalizationManager;
        var rarity = texts.GetLocalizedString(Constants.Localization.GetRareTypeKey(unit.RareType));
        dropNameText.Text = $"{texts.GetLocalizedString(unit.Name)} · {rarity}";
        dropNameText.Object.SetActive(true);
        dropNameText.Transform.PopIn(from: 0, textAnimationDuration);
    }

    private async Task DropNewUnit(IClientReward reward, CancellationToken token)
    {
        var card = CreateDropCard(reward);
        await FlyOut(reward, card, token);
        var data = new NewUnitLayout.Data(reward.Id, 1, Db.Instance.User.Value.AllUserUnits.GetValueOrDefault(reward.Id));
        var screen = await commonUiData.UiController.LoadLayoutAsync<NewUnitLayout, NewUnitLayout.Data>(data, token);
        if (screen != null) await screen.CloseToTask(token);
        CleanupAfterAnimation(card);
    }

    private RewardView CreateDropCard(IClientReward reward)
    {
        var card = CreateRewardCard(reward, shiftCardTarget).Scaled(0);
        card.DisableClicks();
        return card;
    }

    private void CleanupAfterAnimation(RewardView card)
    {
        dropNameText.Object.SetActive(false);
        dropLight.Object.SetActive(false);
        card.Object.Destroy();
    }

    private async Task FlyOut(IClientReward reward, RewardView card, CancellationToken token)
    {
        await Frames.Wait(shiftCardFramesDelay, token);
        dropKey.Play();
        var color = rarityData.Get(reward is TokenReward ? Db.Instance.Content.Units[reward.Id].RareType : RareType.Common)
            .TextColor;
        foreach (var light in dropLight.Object.FindAllInChildren<Image>(includeInactive: true))
            light.Color = color.WithAlpha(light.Color.A);
        dropLight.Object.SetActive(true);
        card.Transform.Position = chestParent.Transform.Position;
        card.Transform.FlyTo(shiftCardTarget.Transform, shiftCardMoveDuration).Eased(Ease.OutBack);
        card.Transform.ScaleTo(dropCardScale, shiftCardMoveDuration).Eased(Ease.OutBack);
        await GameTime.Delay(shiftCardMoveDuration, token);
    }

    // A relic is presented every time.
    private bool IsNew(IClientReward reward) =>
        IsNewUnitReward(reward) || (reward is TokenReward && Db.Instance.Content.Units[reward.Id].RareType == RareType.Relic);

    private bool IsNewUnitReward(IClientReward reward) =>
        reward is TokenReward && commonUiData.UnitsViewService.Units[reward.Id].IsNewReward.Value;

    private void SetUnitRewardShown(string unitId) => commonUiData.UnitsViewService.SetUnitRewardShown(unitId);
}
