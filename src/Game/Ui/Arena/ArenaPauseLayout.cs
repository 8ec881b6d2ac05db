/*
 * Shows a confirmation over a running arena fight, with the player's own row, their arena points
 * and the points that leaving costs. Initialize fills the view from the data it is given, while
 * OnStarted wires the buttons. The close buttons just hide the layout; the Apply button pushes a
 * value through the leave subject first and then hides it. The layout does not end the fight
 * itself, so whoever subscribes has to do that.
 */
using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Arena.Leaderboard;
using Skirmish.Framework.Reactive;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Arena;

public sealed record ArenaPauseLayoutData(int LoseArenaPoints, ViewLeaderboardMemberData PlayerData);

/// <summary>Asks whether to leave the fight, which goes on behind it. Emits if the player leaves.</summary>
public sealed class ArenaPauseLayout : BaseLayout, IInitializableLayout<ArenaPauseLayoutData>, IObservable<Unit>
{
    public StatefulComponent view = null!;

    /// <summary>
    /// Hot stream behind Subscribe: a subscriber that comes after the click gets nothing, and
    /// hiding without leaving sends no value and no completion.
    /// </summary>
    private readonly Subject<Unit> leave = new();

    public override bool IsIndividual => false;
    public Button LeaveButton => view.GetButton(ButtonRole.Apply).Button;

    public void Initialize(ArenaPauseLayoutData data, CommonUiData commonUiData)
    {
        foreach (var (role, key) in new[]
        {
            (TextRole.Header, ARENA_PAUSE_HEADER), (TextRole.Description, ARENA_PAUSE_DESCRIPTION),
            (TextRole.CloseText, ARENA_LEAVE_BUTTON), (TextRole.ApplyText, ARENA_CONTINUE_BUTTON),
        }) view.SetText(role, commonUiData.LocalizationManager.GetLocalizedString(key));
        view.RenderMember(data.PlayerData, data.PlayerData.HasVip);
        view.SetText(TextRole.ArenaPoints, data.PlayerData.ArenaPoints);
        view.SetText(TextRole.Cost, data.LoseArenaPoints);
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => leave.Subscribe(observer);

    protected override void OnStarted()
    {
        view.GetButtons(ButtonRole.Close).Select(close => close.Button).SubscribeClicks(_ => Hide().Forget())
            .UntilDestroyed(this);
        // Clicks that arrive once the layout is closed are dropped, so a second click does not
        // leave twice.
        LeaveButton.OnClick.Where(_ => !IsClosed).Subscribe(_ =>
        {
            // Emitted before Hide starts, so subscribers react while the layout is still open.
            leave.OnNext(default);
            Hide().Forget();
        }).UntilDestroyed(this);
    }
}
