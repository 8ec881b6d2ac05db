/*
 * One row of the challenge list: it shows an opponent with the points at stake and reports clicks
 * on its two buttons. The list calls Render, then RenderStakes, and subscribes to both streams,
 * one for a challenge and one for opening the profile. The row starts no fight and opens no screen
 * itself. The colour of the opponent's power follows the player's own power for as long as the row
 * exists.
 */
using System.Reactive.Subjects;
using Skirmish.Arena.Leaderboard;
using Skirmish.Framework.Layout;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

public sealed record StartFightData(ViewLeaderboardMemberData Opponent);

/// <summary>An opponent of the challenge list. Emits the challenge, and the member whose profile is opened.</summary>
public sealed class ChallengeListMemberBehaviour
    : Control, IObservable<StartFightData>, IObservable<ViewLeaderboardMemberData>
{
    public StatefulComponent view = null!;

    /// <summary>Of the opponent's power, if the player is stronger or not.</summary>
    public Color weakerColor, strongerColor;

    private readonly Subject<StartFightData> challenge = new();
    private readonly Subject<ViewLeaderboardMemberData> openProfile = new();

    /// <summary>
    /// Null until the first Render. The buttons read it at the click, so they emit the member
    /// rendered last, and the list compares rows by its CombatPower.
    /// </summary>
    public ViewLeaderboardMemberData CurrentMember { get; private set; } = null!;
    public Button ChallengeButton => view.GetButton(ButtonRole.Challenge).Button;
    public Button ProfileButton => view.GetButton(ButtonRole.Profile).Button;

    public void Render(ViewLeaderboardMemberData member, CommonUiData ui)
    {
        CurrentMember = member;
        view.RenderMember(member, member.HasVip);
        view.RenderSquad(member, ui);
        view.SetText(TextRole.ArenaPoints, member.ArenaPoints);
        view.SetText(TextRole.CombatPower, member.CombatPower.FormatInt());
        view.SetText(TextRole.Challenge, ui.LocalizationManager.GetLocalizedString(ARENA_CHALLENGES_LIST_CHALLENGE));
        // A subscription and not a single read, so that the colour changes if the player's power
        // does while the list is open. It ends when the row is destroyed.
        ui.UnitsViewService.UserCombatPower.Subscribe(power => ChangeCombatPowerColor(power, member.CombatPower))
            .UntilDestroyed(this);
    }

    /// <summary>Shows the change of the player's points by a win and by a loss.</summary>
    public void RenderStakes(int winPoints, int losePoints)
    {
        // The plus sign is added for a win, while the loss is shown with the sign it arrives with:
        // 25 and -10 give +25 and -10.
        view.SetText(TextRole.Reward, $"+{winPoints}");
        view.SetText(TextRole.Cost, losePoints);
    }

    /// <summary>
    /// The two overloads differ only in the observer's type, so a caller that passes a lambda has
    /// to name the type it wants.
    /// </summary>
    public IDisposable Subscribe(IObserver<StartFightData> observer) => challenge.Subscribe(observer);
    public IDisposable Subscribe(IObserver<ViewLeaderboardMemberData> observer) => openProfile.Subscribe(observer);

    protected override void OnStarted()
    {
        ChallengeButton.OnClick.Subscribe(_ => challenge.OnNext(new StartFightData(CurrentMember))).UntilDestroyed(this);
        ProfileButton.OnClick.Subscribe(_ => openProfile.OnNext(CurrentMember)).UntilDestroyed(this);
    }

    /// <summary>
    /// Equal power counts as a stronger opponent: 1000 against 900 gives weakerColor, but 1000
    /// against 1000 gives strongerColor.
    /// </summary>
    private void ChangeCombatPowerColor(int userCombatPower, int botCombatPower) =>
        view.GetText(TextRole.CombatPower).Text.Color = userCombatPower > botCombatPower ? weakerColor : strongerColor;
}
