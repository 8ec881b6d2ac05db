using System.Reactive;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>A stream of a button's clicks. The button is disabled for a moment after each one.</summary>
public class SimpleButton : Component, IObservable<Unit>
{
    /// <summary>Defaults to the button on the same object.</summary>
    public Button? button;

    /// <summary>In seconds of real time.</summary>
    public float buttonDisableTime = 0.5f;

    public Button Button => button ??= GetComponent<Button>()!;

    public IDisposable Subscribe(IObserver<Unit> observer) => Button.OnClick.Subscribe(observer).UntilDestroyed(this);

    protected override void OnCreated() => this.Subscribe(_ => DisableBriefly().Forget());

    private async Task DisableBriefly()
    {
        Button.IsInteractable = false;
        await RealTime.Delay(buttonDisableTime, DestroyToken);
        Button.IsInteractable = true;
    }
}
