using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Rewards;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Screens.Rewards;

public sealed class CoinRewardView : ConcreteRewardView<CoinReward>
{
    /// <summary>The last entry whose threshold the amount reaches is used.</summary>
    public List<(int Threshold, Func<Sprite> Sprite)> spritesByAmount = [];

    protected override void Render(CoinReward reward, CommonUiData commonUiData)
    {
        if (spritesByAmount.FindLast(entry => reward.Amount >= entry.Threshold).Sprite is { } sprite) SetIcon(sprite());
    }
}

public sealed class DiamondRewardView : ConcreteRewardView<DiamondReward>;

public sealed class SummonSparkRewardView : ConcreteRewardView<SummonSparkReward>;

public sealed class KeyRewardView : ConcreteRewardView<KeyReward>
{
    /// <summary>By chest id.</summary>
    public SpriteAtlas keys = new();

    protected override void Render(KeyReward reward, CommonUiData commonUiData)
    {
        if (keys[reward.Id] is { } icon) SetIcon(icon);
    }
}

public sealed class NoAdsRewardView : ConcreteRewardView<NoAdsReward>
{
    protected override void Render(NoAdsReward reward, CommonUiData commonUiData) => AmountLabel.Object.SetActive(false);
}

public sealed class ProfileIconRewardView : ConcreteRewardView<ProfileIconReward>
{
    protected override void Render(ProfileIconReward reward, CommonUiData commonUiData)
    {
        SetIcon(StorageLocator.Get<IProfileIconsStorage>()!.GetOrDefault(reward.Id).Icon);
        AmountLabel.Text = commonUiData.LocalizationManager.GetLocalizedString(PROFILE_ICON_REWARD_LABEL);
    }

    // The caption is not an amount.
    protected override void ShowFraction(float fraction) { }
}

/// <summary>Tokens of an unknown unit: the card has the colour of their rarity.</summary>
public sealed class RandomTokenRewardView : ConcreteRewardView<RandomRarityTokenReward>
{
    protected override void Render(RandomRarityTokenReward reward, CommonUiData commonUiData) =>
        component.SetState(Enum.Parse<RareType>(reward.RareType, ignoreCase: true).ToStateRole());
}

/// <summary>Tokens of one unit. A click opens a preview of the unit's card.</summary>
public sealed class TokenRewardView : ConcreteRewardView<TokenReward>
{
    public Control fxParent = null!;
    public UnitRaritiesData unitRaritiesData = null!;
    public Button openButton = null!;

    public ProgressBar tokensBar = null!;

    private Action? openCard;
    private UiUnitData? preview;

    /// <summary>Shows the tokens collected towards the next level, and makes a click open this preview.</summary>
    public void ShowProgress(UiUnitData unit)
    {
        preview = unit;
        tokensBar.Object.SetActive(true);
        CardView.ShowTokens(tokensBar, unit.State.Value, unit.UnitCardViewData.Value.Tokens);
    }

    // The bar fills from the tokens that the player had before, while the number of tokens gained stays.
    protected override void ShowFraction(float fraction)
    {
        if (preview == null) return;
        var missing = (int)(CurrentAmount * (1 - fraction));
        CardView.ShowTokens(tokensBar, preview.State.Value, Math.Max(preview.UnitCardViewData.Value.Tokens - missing, 0));
    }

    public override void DisableClicks() => openButton.Object.SetActive(false);

    protected override void OnCreated() => openButton.OnClick.Subscribe(_ => openCard?.Invoke()).UntilDestroyed(this);

    protected override void Render(TokenReward reward, CommonUiData commonUiData)
    {
        if (!Db.Instance.Content.Units.TryGetValue(reward.Id, out var unit))
            throw new InvalidDataException($"Invalid token rewards with id {reward.Id}");
        openCard = () => commonUiData.UiController.LoadLayoutAsync<CardLayout, UiUnitData>(
            preview ?? commonUiData.UnitsViewService.GetUserUnit(unit.Id, isPreview: true)).Forget();
        SetIcon(commonUiData.UnitViewsStorage.GetIcon(unit.Id));
        component.SetState(unit.RareType.ToStateRole());
        if (component.HasText(TextRole.NewPlaceText))
            component.SetText(TextRole.NewPlaceText, commonUiData.LocalizationManager.GetLocalizedString(NEW_UNITS_HEADER));
        foreach (var effect in fxParent.Object.Children) effect.Destroy();
        if (unitRaritiesData.Find(unit.RareType) is { } look) fxParent.Has(look.OfferFrameParticle());
    }
}

/// <summary>Shows any reward that has a picture in its table. List it after the views of single classes.</summary>
public sealed class UniversalRewardView : RewardView
{
    public CommonRewardViewData view = null!;

    public override bool IsApply(RewardViewData data) => view.Sprites.Contains(data.ClientReward.Key);

    public override void Render(RewardViewData data)
    {
        base.Render(data);
        SetIcon(view.Sprites[data.ClientReward.Key] ?? throw new KeyNotFoundException($"No picture for {data.ClientReward.Key}"));
    }
}
