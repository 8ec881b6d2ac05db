/*
 * Animates one reward in either of two ways. An ordinary reward's card back flies from the chest,
 * folds to zero width and gives way to the front, and a click cuts this short. A new unit or relic
 * instead flies to its own target, shakes, and opens NewUnitLayout, whose closing is awaited. Card
 * backs and effects are placed under the two targets, and CleanupAfterAnimation empties both
 * before the next reward. Most steps start tweens and then wait by time, so durations and delays
 * have to agree.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Garage;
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

    /// <summary>The front of the card, which is hidden until its back has arrived.</summary>
    private RewardView CreateDropCard(IClientReward reward) =>
        CreateRewardCard(reward, shiftCardTarget, isCompleteReward: false, needAddAdditionalReward: false).Scaled(0);

    // A click cuts the drop short, but not that of a new unit.
    private async Task AnimateRewardDrop(IClientReward reward, RewardView card, bool isNew, CancellationToken token)
    {
        // Cancelled by a click or by the outer token. The catch below tells them apart: a click
        // leads to the short display, while the end of the outer token is passed on to the caller.
        using var skip = CancellationTokenSource.CreateLinkedTokenSource(token);
        using var click = skipButton.OnClick.Where(_ => !isNew).Take(1).Subscribe(_ => skip.Cancel());
        // Stays null if the click comes while the chest is still opening.
        Control? shiftCard = null;
        try
        {
            await PlayChestOpenAnimation(skip.Token);
            shiftCard = CreateShiftCardIfNeeded(reward);
            if (isNew)
            {
                DisableChestAndRewardsCounter();
                // Gets the outer token, not the skip token. The cast holds because isNew is true
                // for token rewards alone.
                await ShowNewUnitFullDisplay((TokenReward)reward, shiftCard, token);
                // The cleanup at the end is not needed here, as ShowNewUnitWindowAsync does its
                // own. That also removes the unused front card, which has kept a scale of 0.
                return;
            }
            await SetupCardVisibility(shiftCard, skip.Token);
            await ProcessRewardByType(reward, card, skip.Token);
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            shiftCard?.Object.Destroy();
            await ShowCardBriefly(card, token);
        }
        CleanupAfterAnimation();
    }

    private async Task PlayChestOpenAnimation(CancellationToken token)
    {
        if (chest == null) return;
        // Runs again for each reward of the chest. ChestView plays the sound just the first time,
        // while its closed part is still active.
        chest.Open();
        await Frames.Wait(shiftCardFramesDelay, token);
    }

    /// <summary>
    /// A relic the player already had is presented like a new unit but is not flagged as new, so it
    /// gets the ordinary token back.
    /// </summary>
    private Control CreateShiftCardIfNeeded(IClientReward reward)
    {
        var look = GetRarityData(reward);
        return reward is not TokenReward token ? commonShiftCardPrefab()
            : IsNewUnitReward(token) ? look.NewUnitShiftCardPrefab()
            : look.ShiftCardPrefab();
    }

    /// <summary>Flies the back of the card to its place and turns it until it cannot be seen.</summary>
    private async Task SetupCardVisibility(Control shiftCard, CancellationToken token)
    {
        await Fly(shiftCard, shiftCardTarget, dropCardScale, token);
        // Narrows the card to zero width at full height. ProcessRewardByType starts the front from
        // the same shape, so the two halves look like one turn.
        shiftCard.Transform.ScaleTo(new Vector3(0, dropCardScale, 1), turnDuration).Eased(Ease.InQuad);
        await GameTime.Delay(turnDuration, token);
    }

    private async Task ProcessRewardByType(IClientReward reward, RewardView card, CancellationToken token)
    {
        ShowEffect(reward, shiftCardTarget);
        dropKey.Play();
        card.Transform.LocalScale = new Vector3(0, dropCardScale, 1);
        // The front takes twice as long as the back: with a turnDuration of 0.2, 0.2 seconds to
        // fold and 0.4 to unfold. The wait below does not depend on turnDuration, so a long turn
        // would be cut off by the cleanup.
        card.Transform.ScaleTo(dropCardScale, turnDuration * 2).Eased(Ease.OutBack);
        card.AnimateFill();
        if (reward is TokenReward) ShowUnitName(Db.Instance.Content.Units[reward.Id]);
        await GameTime.Delay(textAnimationDuration + CardStaySeconds, token);
    }

    private async Task ShowCardBriefly(RewardView card, CancellationToken token)
    {
        // The running tweens must be stopped first, or they would overwrite the final fill and
        // scale set here.
        Tween.KillAll(card.Transform);
        card.SetFill(1);
        card.Scaled(dropCardScale);
        await GameTime.Delay(SkippedCardSeconds, token);
    }

    private async Task ShowNewUnitFullDisplay(TokenReward reward, Control shiftCard, CancellationToken token)
    {
        ShowEffect(reward, newUnitCardTarget);
        await Fly(shiftCard, newUnitCardTarget, newUnitCardScale, token);
        shiftCard.Transform.Shake(distance: 16, suspenseDuration);
        // The growth starts when the shaking ends, which is also when ShowNewUnitWithDelay begins
        // to load the screen. A scale of 1.2 would grow to 1.8 meanwhile.
        shiftCard.Transform.ScaleTo(newUnitCardScale * 1.5f, shiftCardMoveDuration).Delayed(suspenseDuration);
        await ShowNewUnitWithDelay(commonUiDataCache.UnitsViewService.GetUserUnit(reward.Id, isPreview: true), token);
    }

    private async Task ShowNewUnitWithDelay(UiUnitData unit, CancellationToken token)
    {
        await GameTime.Delay(suspenseDuration, token);
        await ShowNewUnitWindowAsync(unit, token);
    }

    private async Task ShowNewUnitWindowAsync(UiUnitData unit, CancellationToken token)
    {
        var data = new NewUnitLayout.Data(unit.Id, 1, Db.Instance.User.Value.AllUserUnits.GetValueOrDefault(unit.Id));
        if (await commonUiDataCache.UiController.LoadLayoutAsync<NewUnitLayout, NewUnitLayout.Data>(data, token) is { } screen)
        {
            // The card stays until the screen covers it.
            using var opened = screen.Opened().Subscribe(_ => CleanupAfterAnimation());
            await screen.CloseToTask(token);
        }
        // Covers the case that the screen did not load. After a normal showing it repeats the
        // cleanup, which does no harm as it only resets state.
        CleanupAfterAnimation();
    }

    private void DisableChestAndRewardsCounter()
    {
        // AnimateRewardsDrop sets the counter again for the next reward, and CleanupAfterAnimation
        // restores the chest's size.
        counterBlock.Object.SetActive(false);
        chest?.Transform.ScaleTo(0, shiftCardMoveDuration).Eased(Ease.InBack);
    }

    private async Task Fly(Control shiftCard, Control target, float scale, CancellationToken token)
    {
        flightKey.Play();
        target.Has(shiftCard.Scaled(ShiftCardStartScale));
        // Set after the card has been placed under the target, so that the flight begins at the
        // chest.
        shiftCard.Transform.Position = chestParent.Transform.Position;
        shiftCard.Transform.FlyTo(target.Transform, shiftCardMoveDuration).Eased(Ease.OutBack);
        shiftCard.Transform.ScaleTo(scale, shiftCardMoveDuration).Eased(Ease.OutBack);
        await GameTime.Delay(shiftCardMoveDuration, token);
    }

    private void ShowEffect(IClientReward reward, Control target)
    {
        var effect = GetRarityData(reward).CardParticle();
        target.Has(effect);
        // The first sibling is drawn behind the later ones, which keeps the light under the card.
        effect.Object.SiblingIndex = 0;
    }

    private void ShowUnitName(UnitData unit)
    {
        var texts = commonUiDataCache.LocalizationManager;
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

    /// <summary>
    /// Needs an entry for each rarity that can occur, including Common, which also serves rewards
    /// that are not tokens. Without it Find returns null and the callers fail.
    /// </summary>
    private RarityData GetRarityData(IClientReward reward) => rarityData.Find(look => look.RareType == GetRarity(reward))!;

    /// <param name="ShiftCardPrefab">Creates the face-down card of a unit's tokens.</param>
    /// <param name="NewUnitShiftCardPrefab">Creates the face-down card of a unit that the player has just gained.</param>
    /// <param name="CardParticle">Creates the light behind the card.</param>
    public sealed record RarityData(
        RareType RareType, Func<Control> ShiftCardPrefab, Func<Control> NewUnitShiftCardPrefab, Func<Control> CardParticle);
}
