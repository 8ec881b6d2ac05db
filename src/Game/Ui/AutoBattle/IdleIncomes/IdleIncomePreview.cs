using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.AutoBattle.IdleIncomes;

/// <summary>The progress of an idle income with a button that claims it, as a part of another screen.</summary>
public sealed class IdleIncomePreview : Component
{
    public StatefulComponent component = null!;

    private readonly SerialDisposable claims = new();

    public void Initialize(IIdleIncomeView.Data data) => claims.Disposable =
        component.GetButton(ButtonRole.Action).OnClick.Subscribe(_ => data.ClaimCommand.Execute(Unit.Default));

    public void RefreshProgress(float progress) =>
        component.GetImage(ImageRole.Progress).Image.FillAmount = progress;

    /// <summary>Too small to show the time.</summary>
    public void RefreshTimer(TimeSpan elapsed) { }

    /// <summary>Too small to show the rewards.</summary>
    public void RefreshRewards(IReadOnlyList<IReward> rewards) { }

    public void SetState(IIdleIncomeView.State state) => component.SetState(state);

    public void Hide() => Object.SetActive(false);

    protected override void OnDestroyed() => claims.Dispose();
}

internal static class IdleIncomeStateExtensions
{
    public static void SetState(this StatefulComponent component, IIdleIncomeView.State state) => component.SetState(state switch
    {
        IIdleIncomeView.State.Active => StateRole.Active,
        IIdleIncomeView.State.Complete => StateRole.Complete,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
    });
}
