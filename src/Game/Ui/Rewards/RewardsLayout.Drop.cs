using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Rewards;

// One reward: a face-down card flies out of the chest and turns over, or leads to the screen of a new unit.
public sealed partial class RewardsLayout
{
    private const float CardStaySeconds = 0.3f, SkippedCardSeconds = 0.2f, ShiftCardStartScale = 0.3f;

    public float shiftCardMoveDuration, turnDuration, suspenseDuration, textAnimationDuration, dropCardScale, newUnitCardScale;
    public int shiftCardFramesDelay;
    public Control shiftCardTarget = null!, newUnitCardTarget = null!;
    public Label dropNameText = null!;
    public List<RarityData> rarityData = [];
    public Func<Control> commonShiftCardPrefab = null!;
    public AudioKey flightKey, dropKey;

    // A click cuts the drop short.
    private async Task AnimateRewardDrop(IClientReward reward, CancellationToken token)
    {
        using var skip = CancellationTokenSource.CreateLinkedTokenSource(token);
        using var click = skipButton.OnClick.Take(1).Subscribe(_ => skip.Cancel());
        var card = CreateRewardCard(reward, shiftCardTarget).Scaled(0);
        card.DisableClicks();
        card.SetFill(0);
        var look = rarityData.Find(look => look.RareType == GetRarity(reward))!;
        Control? shiftCard = null;
        try
        {
            await PlayChestOpenAnimation(skip.Token);
            shiftCard = CreateShiftCard(reward, look);
            await Fly(shiftCard, shiftCardTarget, dropCardScale, skip.Token);
            shiftCard.Transform.ScaleTo(new Vector3(0, dropCardScale, 1), turnDuration).Eased(Ease.InQuad);
            await GameTime.Delay(turnDuration, skip.Token);

            ShowEffect(look, shiftCardTarget);
            await ProcessRewardByType(reward, card, skip.Token);
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            shiftCard?.Object.Destroy();
            await ShowCardBriefly(card, token);
        }

        CleanupAfterAnimation();
    }

    // It cannot be cut short.
    private async Task ShowNewUnitFullDisplay(IClientReward reward, CancellationToken token)
    {
        await PlayChestOpenAnimation(token);
        var look = rarityData.Find(look => look.RareType == GetRarity(reward))!;
        var shiftCard = CreateShiftCard(reward, look);
        DisableChestAndRewardsCounter();
        ShowEffect(look, newUnitCardTarget);
        await Fly(shiftCard, newUnitCardTarget, newUnitCardScale, token);
        shiftCard.Transform.Shake(distance: 16, suspenseDuration);
        await GameTime.Delay(suspenseDuration, token);
        shiftCard.Transform.ScaleTo(newUnitCardScale * 1.5f, shiftCardMoveDuration);
        await ShowNewUnitWindowAsync(reward.Id, token);
    }

    private Control CreateShiftCard(IClientReward reward, RarityData look) => reward is not TokenReward ? commonShiftCardPrefab()
        : IsNewUnitReward(reward) ? look.NewUnitShiftCardPrefab()
        : look.ShiftCardPrefab();

    private async Task ProcessRewardByType(IClientReward reward, RewardView card, CancellationToken token)
    {
        dropKey.Play();
        card.Transform.LocalScale = new Vector3(0, dropCardScale, 1);
        card.Transform.ScaleTo(dropCardScale, turnDuration * 2).Eased(Ease.OutBack);
        card.AnimateFill();
        if (reward is TokenReward) ShowUnitName(Db.Instance.Content.Units[reward.Id]);
        await GameTime.Delay(textAnimationDuration + CardStaySeconds, token);
    }

    private void DisableChestAndRewardsCounter()
    {
        counterBlock.Object.SetActive(false);
        chest?.Transform.ScaleTo(0, shiftCardMoveDuration).Eased(Ease.InBack);
    }

    private async Task ShowNewUnitWindowAsync(string unitId, CancellationToken token)
    {
        var data = new NewUnitLayout.Data(unitId, 1, Db.Instance.User.Value.AllUserUnits.GetValueOrDefault(unitId));
        if (await commonUiData.UiController.LoadLayoutAsync<NewUnitLayout, NewUnitLayout.Data>(data, token) is { } screen)
        {
            // The card stays until the screen covers it.
            using var opened = screen.Opened().Subscribe(_ => CleanupAfterAnimation());
            await screen.CloseToTask(token);
        }
        CleanupAfterAnimation();
    }

    private async Task PlayChestOpenAnimation(CancellationToken token)
    {
        if (chest == null) return;
        chest.Open();
        await Frames.Wait(shiftCardFramesDelay, token);
    }

    private async Task Fly(Control shiftCard, Control target, float scale, CancellationToken token)
    {
        flightKey.Play();
        target.Has(shiftCard.Scaled(ShiftCardStartScale));
        shiftCard.Transform.Position = chestParent.Transform.Position;
        shiftCard.Transform.FlyTo(target.Transform, shiftCardMoveDuration).Eased(Ease.OutBack);
        shiftCard.Transform.ScaleTo(scale, shiftCardMoveDuration).Eased(Ease.OutBack);
        await GameTime.Delay(shiftCardMoveDuration, token);
    }

    private async Task ShowCardBriefly(RewardView card, CancellationToken token)
    {
        Tween.KillAll(card.Transform);
        card.SetFill(1);
        card.Scaled(dropCardScale);
        await GameTime.Delay(SkippedCardSeconds, token);
    }

    private static void ShowEffect(RarityData look, Control target)
    {
        var effect = look.CardParticle();
        target.Has(effect);
        effect.Object.SiblingIndex = 0;
    }

    private void ShowUnitName(UnitData unit)
    {
        var texts = commonUiData.LocalizationManager;
        var rarity = texts.GetLocalizedString(Constants.Localization.GetRareTypeKey(unit.RareType));
        dropNameText.Text = $"{texts.GetLocalizedString(unit.Name)} · {rarity}";
        dropNameText.Object.SetActive(true);
        dropNameText.Transform.PopIn(from: 0, textAnimationDuration);
    }

    private void CleanupAfterAnimation()
    {
        dropNameText.Object.SetActive(false);
        shiftCardTarget.Transform.DestroyChildren();
        newUnitCardTarget.Transform.DestroyChildren();
        chest?.Scaled(1);
    }

    /// <param name="ShiftCardPrefab">Creates the face-down card of a unit's tokens.</param>
    /// <param name="NewUnitShiftCardPrefab">Creates the face-down card of a unit that the player has just gained.</param>
    /// <param name="CardParticle">Creates the light behind the card.</param>
    public sealed record RarityData(
        RareType RareType, Func<Control> ShiftCardPrefab, Func<Control> NewUnitShiftCardPrefab, Func<Control> CardParticle);
}
