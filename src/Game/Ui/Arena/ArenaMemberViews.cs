/*
 * Draws an arena member's identity, place and squad in the same way for the leaderboard rows, the
 * profile and the fight's HUD. The methods are stateless extensions that write to fixed roles, so
 * a view passed in has to offer these. RenderSquad builds on RenderUnit, which the profile also
 * calls directly.
 */
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Arena;

/// <summary>The parts that all views of an arena member share.</summary>
internal static class ArenaMemberViews
{
    /// <summary>
    /// VIP is a separate argument because a caller may have a more current status than
    /// member.HasVip.
    /// </summary>
    public static void RenderMember(this StatefulComponent view, ViewLeaderboardMemberData member, bool hasVip)
    {
        view.SetText(TextRole.Username, member.Username);
        view.SetText(TextRole.Level, member.AccountLevel);
        view.SetImage(ImageRole.Icon, StorageLocator.Get<IProfileIconsStorage>()!.Get(member.IconId).Icon);
        // An icon without a colour of its own gets a white frame.
        view.GetImage(ImageRole.Frame).Image.Color =
            Host.Current.Assets.Get<AvatarColors>("AvatarColors").ByIcon.GetValueOrDefault(member.IconId, Color.White);
        view.GetObject(ObjectRole.Vip).Object.SetActive(hasVip);
    }

    /// <summary>Shows the place on the view's badge, and gives the row its medal or the player's colour.</summary>
    public static void RenderPlace(this StatefulComponent row, int place, StateRole? playerState = null)
    {
        var badge = row.GetInnerComponent(InnerComponentRole.Place);
        var state = ArenaMemberPlaceCell.RankToState(place);
        badge.SetText(TextRole.PlaceText, place);
        badge.SetState(state);
        // Without playerState, place 1 gives badge and row the same first-place state. With it
        // only the row changes, so the player's badge still shows the medal.
        row.SetState(playerState ?? state);
    }

    public static void RenderSquad(this StatefulComponent view, ViewLeaderboardMemberData member, CommonUiData ui)
    {
        var squad = view.GetContainer(ContainerRole.Container);
        // The fill below is told to keep existing items, so a reused row would otherwise still
        // hold the previous member's units.
        squad.Clear();
        // The player's units are in the order of their selection.
        squad.FillWithItems(
            member.Units.Values.OrderBy(unit => unit.UnitType), (item, unit) => item.RenderUnit(unit, ui), keepItems: true);
    }

    public static void RenderUnit(this StatefulComponent item, UpgradedUnitData unit, CommonUiData ui)
    {
        item.SetState(unit.RareType.ToStateRole());
        item.SetImage(ImageRole.Icon, ui.UnitViewsStorage.GetIcon(unit.Id));
        item.SetText(TextRole.Description, unit.Level);
    }
}

/// <summary>The colour behind each avatar.</summary>
public sealed record AvatarColors(IReadOnlyDictionary<string, Color> ByIcon);
