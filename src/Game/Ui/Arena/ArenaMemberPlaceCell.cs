/*
 * Draws one arena member as a row and reports clicks on its profile button. Render also stores the
 * member, and the click handler bound in OnStarted reads that field, so a reused cell emits the
 * member it shows now. The rewards are set by separate calls to RenderReward, one for each cycle.
 */
using System.Reactive.Subjects;
using Skirmish.Arena.Leaderboard;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Layout;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Arena;

/// <summary>A row of the leaderboard, or the player's own row below it. Emits the member when it is clicked.</summary>
public sealed class ArenaMemberPlaceCell : UpdatedScrollerCeilView, IObservable<ViewLeaderboardMemberData>
{
    public RewardsViewData rewardsViewData = null!;

    private readonly Subject<ViewLeaderboardMemberData> openProfile = new();
    private ViewLeaderboardMemberData memberData = null!;

    /// <summary>
    /// Every rank other than 1, 2 and 3 gets the default state, 0 and negative numbers included.
    /// </summary>
    public static StateRole RankToState(int rank) => rank switch
    {
        1 => StateRole.ArenaFirstPlace,
        2 => StateRole.ArenaSecondPlace,
        3 => StateRole.ArenaThirdPlace,
        _ => StateRole.ArenaDefaultPlace,
    };

    /// <param name="isLeaderboard">False for the player's own row below the list.</param>
    public void Render(
        ViewLeaderboardMemberData member, int rank, bool isPlayer, bool isLeaderboard, bool hasVip, CommonUiData commonUiData)
    {
        memberData = member;
        view.RenderMember(member, hasVip);
        view.RenderSquad(member, commonUiData);
        view.SetText(TextRole.CombatPower, member.CombatPower.FormatInt());
        view.SetText(TextRole.ArenaPoints, member.ArenaPoints);
        // Null lets RenderPlace colour the row by its rank. For the player at place 2 in the list,
        // the row gets ArenaPlayerLeaderboardPlace while the badge keeps ArenaSecondPlace.
        view.RenderPlace(rank, !isPlayer ? null
            : isLeaderboard ? StateRole.ArenaPlayerLeaderboardPlace : StateRole.ArenaPlayerPlace);
    }

    /// <summary>Shows the main reward of the place. Null hides it.</summary>
    public void RenderReward(InnerComponentRole cycle, IClientReward? reward)
    {
        var item = view.GetInnerComponent(cycle);
        // Set in both directions, because a reused cell may have hidden the item for its previous
        // place.
        item.Object.SetActive(reward != null);
        if (reward != null) item.RenderReward(reward, rewardsViewData);
    }

    public IDisposable Subscribe(IObserver<ViewLeaderboardMemberData> observer) => openProfile.Subscribe(observer);

    protected override void OnStarted() =>
        view.GetButton(ButtonRole.Profile).OnClick.Subscribe(_ => openProfile.OnNext(memberData)).UntilDestroyed(this);
}
