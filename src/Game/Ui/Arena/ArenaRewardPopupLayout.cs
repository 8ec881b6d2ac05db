/*
 * Shows the player the place they reached in an ended arena cycle and the rewards for it.
 * ArenaRewardsShowUpController takes the rewards from the cycle, opens this popup with them and
 * waits until it closes before it goes on to the next cycle. Initialize renders the data and keeps
 * the rewards, and the one button sends them flying to the counters and hides the popup. Closing
 * it therefore grants nothing.
 */
using System.Globalization;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Values;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Units;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <param name="Rewards">Already granted.</param>
/// <param name="RewardDescriptionLocalizationKey">The key of a text with {0} for the place.</param>
public sealed record ArenaRewardPopupViewData(
    IReadOnlyList<IClientReward> Rewards, int PlaceNumber, string RewardDescriptionLocalizationKey);

/// <summary>Shows the place and the rewards of an ended day or season.</summary>
public sealed class ArenaRewardPopupLayout : BaseLayout, IInitializableLayout<ArenaRewardPopupViewData>
{
    /// <summary>Shows the place in its own colour, with an outline.</summary>
    public const string DESCRIPTION_PLACE_FORMAT =
        $"<material=\"{UnitAbilityView.OutlineMaterial}\"><color=#{{0}}>{{1}}</color></material>";

    public StatefulComponent view = null!;
    public RewardsViewData rewardsViewData = null!;
    public Color placeNumberColor;

    /// <summary>
    /// Kept from Initialize for the click, which needs the rewards again as the source of the
    /// flight.
    /// </summary>
    private IReadOnlyList<IClientReward> rewardsList = [];

    public override bool IsIndividual => false;

    public void Initialize(ArenaRewardPopupViewData data, CommonUiData commonUiData)
    {
        var texts = commonUiData.LocalizationManager;
        rewardsList = data.Rewards;
        view.RenderRewards(rewardsList, rewardsViewData);
        view.SetText(TextRole.Header, texts.GetLocalizedString(ARENA_REWARD_HEADER));
        // Formats twice: the inner call wraps the place in its markup, and the outer one puts the
        // result into the localized text. The range [1..] cuts the first character of the hex
        // colour, because the format brings its own #: #FFCC00 and place 3 give
        // <color=#FFCC00>3</color> inside the material tag.
        view.SetText(TextRole.ColumnHeader1, texts.Format(
            data.RewardDescriptionLocalizationKey,
            string.Format(CultureInfo.InvariantCulture, DESCRIPTION_PLACE_FORMAT, placeNumberColor.ToHex()[1..], data.PlaceNumber)));
        view.SetText(TextRole.ColumnHeader2, texts.GetLocalizedString(ARENA_REWARD_DESCRIPTION_TAKE_REWARDS));
        view.SetText(TextRole.PlaceText, texts.GetLocalizedString(ARENA_REWARD_CLAIM));
        view.RenderPlace(data.PlaceNumber);
    }

    /// <summary>
    /// The IsClosed filter keeps a second click from starting the flight again while the popup goes
    /// away.
    /// </summary>
    protected override void OnStarted() =>
        view.GetButton(ButtonRole.Rewards).OnClick.Where(_ => !IsClosed).Subscribe(_ => ClaimRewardAndClosePopup())
            .UntilDestroyed(this);

    private void ClaimRewardAndClosePopup()
    {
        // Starts before Hide, since the rewards fly from the popup's own container.
        rewardsList.FlyToCounters(view.GetContainer(ContainerRole.Container).Transform);
        Hide().Forget();
    }
}
