using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Arena.Leaderboard;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Toolkit.Stateful;
using Skirmish.Ui.Toolkit.Widgets;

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
    public ProgressBar progressBar = null!;

    private readonly Subject<Unit> leave = new();
    private ArenaCoreLayoutData coreData = null!;
    private UiController uiController = null!;

    public void Initialize(ArenaCoreLayoutData data, CommonUiData commonUiData)
    {
        (coreData, uiController) = (data, commonUiData.UiController);
        Render(InnerComponentRole.Player, data.PlayerData);
        Render(InnerComponentRole.Enemy, data.EnemyData);
    }

    /// <summary>Completes when the presentation of both sides has ended.</summary>
    public Task ShowStart()
    {
        playableDirector.Play();
        return playableDirector.Completion;
    }

    public IDisposable Subscribe(IObserver<Unit> observer) => leave.Subscribe(observer);

    protected override void OnStarted()
    {
        view.GetButton(ButtonRole.Close).OnClick.Subscribe(_ => Pause().Forget()).UntilDestroyed(this);
        Host.Current.Broker.Receive<GameStateData>().Subscribe(state => RefreshProgress(state.Progress)).UntilDestroyed(this);
    }

    private void Render(InnerComponentRole role, ViewLeaderboardMemberData member)
    {
        var side = view.GetInnerComponent(role);
        side.RenderMember(member, member.HasVip);
        side.SetText(TextRole.CombatPower, member.CombatPower.FormatInt());
    }

    private void RefreshProgress(IReadOnlyDictionary<string, float> progress)
    {
        var share = progress.GetValueOrDefault(Db.Instance.Content.PlayersSettings.PlayerId);
        Tween.KillAll(progressBar.Fill);
        progressBar.Fill.FillTo(share, ProgressSeconds);
    }

    private async Task Pause()
    {
        var popup = await uiController.LoadLayoutAsync<ArenaPauseLayout, ArenaPauseLayoutData>(
            new(coreData.LoseArenaPoints, coreData.PlayerData));
        if (popup != null && (await popup.WaitCloseOrActionAsync<Unit>(popup, DestroyToken)).HasAction) leave.OnNext(default);
    }
}
