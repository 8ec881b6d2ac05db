using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Framework.Presenters;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.AutoBattle;

/// <summary>
/// Stops the game time while the pause screen is open. Emits when the player leaves the battle, not when it goes on.
/// </summary>
public sealed class PauseAutoBattlerPresenter(UiController uiController)
    : IPresenter<PauseAutoBattlerPresenter.Data>, IObservable<ForceEndBattleData>
{
    private readonly Subject<ForceEndBattleData> end = new();
    private CompositeDisposable disposables = [];

    /// <summary>Null if the screen could not open.</summary>
    public PauseAutoBattlerLayout? Layout { get; private set; }

    public async Task Show(Data data)
    {
        Dispose();
        var previousTimeScale = GameTime.Scale;
        var pause = new CompositeDisposable();
        disposables = pause;
        GameTime.Scale = 0;
        Disposable.Create(() => GameTime.Scale = Math.Max(previousTimeScale, 1)).AddTo(pause);
        Layout = await uiController.LoadLayoutAsync<PauseAutoBattlerLayout, PauseAutoBattlerLayout.Data>(data.Layout);
        if (Layout is not { } layout)
        {
            Dispose();
            return;
        }
        layout.Closed().Subscribe(_ => pause.Dispose()).AddTo(pause);
        layout.CloseObservable.Subscribe(_ => end.OnNext(new ForceEndBattleData(IsRestart: false))).AddTo(pause);
        layout.RestartObservable.Subscribe(_ => end.OnNext(new ForceEndBattleData(IsRestart: true))).AddTo(pause);
        layout.ContinueObservable.Subscribe(_ => layout.Hide().Forget()).AddTo(pause);
    }

    public IDisposable Subscribe(IObserver<ForceEndBattleData> observer) => end.Subscribe(observer);

    /// <summary>Lets the game time go on at its earlier speed.</summary>
    public void Dispose() => disposables.Dispose();

    public sealed record Data(PauseAutoBattlerLayout.Data Layout) : IPresenterData;
}
