/*
 * Fills a chest preview with its name, its coin range and one UnknownCardView per token rarity. A
 * click on the take button is only reported to subscribers and does not hide the screen here,
 * whereas the close button hides it without emitting that event.
 */
using Skirmish.Data;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Rewards;

/// <summary>Shows what a level chest may contain before its ad. Emits when the player takes the chest.</summary>
public sealed class TakeChestLayout : BaseLayout, IInitializableLayout<TakeChestLayoutData>, IObservable<System.Reactive.Unit>
{
    public Button takeButton = null!, closeButton = null!;
    public Label chestNameText = null!, coinsText = null!;
    public Control coinsBlock = null!, cardsParent = null!;
    public UnknownCardView cardTemplate = null!;

    public override bool IsIndividual => false;

    public void Initialize(TakeChestLayoutData data, CommonUiData commonUiData)
    {
        chestNameText.Text = data.ChestName;
        coinsText.Text = $"{data.CoinsRange.Min}-{data.CoinsRange.Max}";
        // An inverted range, such as 1 to 0, means no coins and hides the block; 0 to 0 still
        // shows.
        coinsBlock.Object.SetActive(data.CoinsRange.Min <= data.CoinsRange.Max);
        // Removes the cards of an earlier call, which would otherwise pile up.
        cardsParent.Transform.DestroyChildren();
        foreach (var (rarity, range) in data.TokenRewards)
            cardTemplate.Instantiate(cardsParent.Object).Render(
                commonUiData.LocalizationManager.GetLocalizedString(Constants.Localization.GetRareTypeKey(rarity)), range,
                    rarity);
    }

    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) => takeButton.OnClick.Subscribe(observer);

    protected override void OnStarted() => closeButton.OnClick.Subscribe(_ => Hide().Forget()).UntilDestroyed(this);
}
