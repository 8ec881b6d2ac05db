/*
 * Drives the HUD of an arena fight: the views of both sides, the player's progress bar and the
 * pause. Initialize fills the views and hides the pause button, and ShowStart brings it back after
 * the opening timeline. From OnStarted on, each received game state moves the bar and each pause
 * click opens a popup. If the popup ends with an action, the layout emits to its subscribers.
 */
using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Ui.Battle;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Arena;

/// <param name="LoseArenaPoints">The change of the player's points by a loss.</param>
public sealed record ArenaCoreLayoutData(
    ViewLeaderboardMemberData PlayerData, ViewLeaderboardMemberData EnemyData, int LoseArenaPoints);

/// <summary>The HUD of an arena fight. Emits when the player leaves the fight.</summary>
public sealed class ArenaCoreLayout : BaseLayout, IBattleLayout, IInitializableLayout<ArenaCoreLayoutData>, IObservable<Unit>
{
    private const double ProgressSeconds = 0.2;

    public StatefulComponent view = null!;
    public Timeline playableDirector = null!;
    public Image playerProgressImage = null!;
    public ThreatsView threatsView = null!;

    private readonly Subject<Unit> leave = new();
    private Tween? progressTween;
    private ArenaCoreLayoutData? coreData;
    private UiController uiController = null!;

    /// <summary>
    /// The data is compared by reference, not by the record's value equality. The same instance
    /// leaves the HUD untouched; without that check the pause button would be hidden again, and
    /// only ShowStart shows it.
    /// </summary>
    public void Initialize(ArenaCoreLayoutData data, CommonUiData commonUiData)
    {
        // Runs again when the pause closes.
        if (ReferenceEquals(data, coreData)) return;
        (coreData, uiController) = (data, commonUiData.UiController);
        PauseButton.Object.SetActive(false);
        // Each member is drawn in two places, and only the second, the card, also gets the arena
        // points and the squad.
        foreach (var (role, card, member) in new[]
        {
            (InnerComponentRole.Player, InnerComponentRole.Inner1, data.PlayerData),
            (InnerComponentRole.Enemy, InnerComponentRole.Inner2, data.EnemyData),
        })
        {
            Render(view.GetInnerComponent(role), member);
            Render(view.GetInnerComponent(card), member);
            view.GetInnerComponent(card).SetText(TextRole.ArenaPoints, member.ArenaPoints);
            view.GetInnerComponent(card).RenderSquad(member, commonUiData);
        }
    }

    public Button PauseButton => view.GetButton(ButtonRole.Close).Button;

    /// <summary>Completes when the presentation of both sides has ended.</summary>
    public async Task ShowStart()
    {
        playableDirector.Play();
        await playableDirector.Completion;
        PauseButton.Object.SetActive(true);
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => leave.Subscribe(observer);

    protected override void OnStarted()
    {
        PauseButton.OnClick.Subscribe(_ => Pause().Forget()).UntilDestroyed(this);
        Host.Current.Broker.Receive<GameStateData>().Subscribe(state => RefreshProgress(state.Progress)).UntilDestroyed(this);
    }

    private static void Render(StatefulComponent side, ViewLeaderboardMemberData member)
    {
        side.RenderMember(member, member.HasVip);
        side.SetText(TextRole.CombatPower, member.CombatPower);
    }

    private void RefreshProgress(IReadOnlyDictionary<string, float> progress)
    {
        // A player without an entry gets 0, which empties the bar.
        var share = progress.GetValueOrDefault(Db.Instance.Content.PlayersSettings.PlayerId);
        // States can arrive less than 0.2 seconds apart, so the running tween is stopped before a
        // new one drives the same image.
        progressTween?.Kill();
        progressTween = playerProgressImage.FillTo(share, ProgressSeconds);
    }

    private async Task Pause()
    {
        var popup = await uiController.LoadLayoutAsync<ArenaPauseLayout, ArenaPauseLayoutData>(
            new(coreData!.LoseArenaPoints, coreData.PlayerData));
        // A popup that did not load, or that closes without an action, emits nothing.
        if (popup != null && (await popup.WaitCloseOrActionAsync<Unit>(popup, DestroyToken)).HasAction) leave.OnNext(default);
    }
}
