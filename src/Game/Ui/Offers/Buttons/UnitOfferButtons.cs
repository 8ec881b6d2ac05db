/*
 * Draws buttons for offers of unit tokens. The sealed RenderInternal checks the activity, derives
 * the unit, amount and rarity look from its offer and fills in the common parts. It then calls the
 * subclass's Render for the header and any extras, so subclasses cannot skip the check.
 */
using Skirmish.Framework.Parameters;
using Skirmish.Offers.Activities;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Units;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Buttons;

/// <summary>Shows the offered unit on the colour of its rarity. The activity must be refreshable and offer tokens.</summary>
public abstract class UnitOfferButton : OfferButton
{
    public Label headerText = null!, amountUnitsText = null!;
    public Image frameImage = null!, iconImage = null!;
    public UnitRaritiesData raritiesData = null!;

    protected sealed override void RenderInternal(IOfferActivity activity, CommonUiData commonUiData)
    {
        // A missing parameter fails the pattern just like a false one. The exception stops the
        // creation of the button, and SideColumns then logs it and removes the remains.
        if (activity.GetParameter<IsRefreshableParameter>() is not { Value: true } || !activity.GetOfferedTokens().Any())
            throw new InvalidDataException($"Invalid offer: {activity.Id}");
        var offered = OfferedUnit.From(activity.Offer, raritiesData, activity.Id);
        amountUnitsText.Text = offered.AmountText;
        (iconImage.Sprite, frameImage.Sprite) = (commonUiData.UnitViewsStorage.GetIcon(offered.Unit.Id), offered.Look.IconFrame);
        Render(offered.Look, commonUiData.LocalizationManager);
    }

    /// <summary>
    /// Called last, when the amount, icon and frame are set. Setting headerText is left to the
    /// subclass.
    /// </summary>
    protected abstract void Render(UnitRarityData look, ILocalizationManager texts);
}

public sealed class UnitPackOfferButton : UnitOfferButton
{
    public Label newText = null!;
    public Control particleParent = null!;

    protected override void Render(UnitRarityData look, ILocalizationManager texts)
    {
        (headerText.Text, headerText.Color) = (look.GetName(), look.TextColor);
        newText.Text = texts.GetLocalizedString(NEW_UNITS_HEADER);
        look.ShowFrameParticle(particleParent);
    }
}

public sealed class UpgradePackOfferButton : UnitOfferButton
{
    protected override void Render(UnitRarityData look, ILocalizationManager texts) =>
        headerText.Text = texts.GetLocalizedString(BUTTON_UPGRADE);
}
