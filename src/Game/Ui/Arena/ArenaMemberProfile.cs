/*
 * Presents a member's name, points and units, all taken from the data passed in. Initialize fills
 * the texts and creates an item for each unit through RenderUnit, whose click opens the unit's
 * card. OnStarted connects all close buttons to the same Hide.
 */
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.Layout;
using Skirmish.Framework.Reactive;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

/// <summary>Shows a member of the leaderboard with its squad.</summary>
public sealed class ArenaMemberProfile : BaseLayout, IInitializableLayout<ArenaMemberProfile.Data>
{
    public StatefulComponent view = null!;

    private CommonUiData ui = null!;

    public override bool IsIndividual => false;

    public void Initialize(Data data, CommonUiData commonUiData)
    {
        // Must be stored before the container is filled, since RenderUnit reads this field.
        ui = commonUiData;
        var member = data.ViewLeaderboardMemberData;
        view.SetText(TextRole.Header, ui.LocalizationManager.GetLocalizedString(ARENA_MEMBER_PROFILE_HEADER));
        view.SetText(TextRole.Header1, ui.LocalizationManager.GetLocalizedString(ARENA_MEMBER_PROFILE_MAIN_DECK));
        // The flag is taken from the data and not from member.HasVip, because ArenaLayout puts the
        // player's current subscription status there.
        view.RenderMember(member, data.HasVip);
        view.SetText(TextRole.CombatPower, member.CombatPower.FormatInt());
        view.SetText(TextRole.ArenaPoints, member.ArenaPoints);
        view.GetContainer(ContainerRole.Container).FillWithItems(member.Units.Values, RenderUnit);
    }

    protected override void OnStarted() => view.GetButtons(ButtonRole.Close).Select(close => close.Button)
        .SubscribeClicks(_ => Hide().Forget()).UntilDestroyed(this);

    private void RenderUnit(StatefulComponent item, UpgradedUnitData unit)
    {
        // This is the shared extension method from ArenaMemberViews. It has to run first, as it
        // writes the bare level into Description, which the next step replaces with the formatted
        // level.
        item.RenderUnit(unit, ui);
        item.SetText(TextRole.Description, ui.LocalizationManager.Format(SHORT_LEVEL_UNIT, unit.Level));
        item.SetImage(ImageRole.UnitType, ui.UnitViewsStorage.GetTypeIcon(unit.UnitType));
        item.SetText(TextRole.CombatPower, ui.Services.Get<ICombatPowerCalculator>().Calculate(unit).FormatInt());
        item.GetButton(ButtonRole.Open).OnClick.Subscribe(_ => OpenUnit(unit.Id, unit.Level)).UntilDestroyed(item);
    }

    /// <summary>
    /// The card shows the unit at the member's level and is requested without user progress.
    /// </summary>
    private void OpenUnit(string id, int level) => ui.UiController.LoadLayout<CardLayout, UiUnitData>(
        ui.UnitsViewService.GetUnit(id, level, hasUserProgress: false));

    public sealed record Data(ViewLeaderboardMemberData ViewLeaderboardMemberData, bool HasVip);
}
