namespace Skirmish.Battle.Tutorial;

/// <summary>Emits on each click of its button or, if it has none, once when a finger is lifted anywhere.</summary>
public sealed class TutorialPopup : Control, IObservable<System.Reactive.Unit>
{
    public const string DefaultPrefab = "TutorialPopup";

    public Label Title = null!, Body = null!;
    public Button? button;

    public IDisposable Subscribe(IObserver<System.Reactive.Unit> observer) =>
        (button?.OnClick.Select(_ => System.Reactive.Unit.Default)
            ?? Host.Current.Pointers.Up.Take(1).Select(_ => System.Reactive.Unit.Default)).Subscribe(observer);

    protected override void OnEnabled() => Transform.PopIn().UntilDisabled(this);
}
