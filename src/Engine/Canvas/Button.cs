using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// Something to press.
public sealed class Button : InteractiveControl, IClicked
{
    private readonly Subject<Unit> clicked = new();

    public Button() => clicked.CompleteOnDestroy(this);

    /// In order of subscription; an error reaches whoever clicked.
    public IObservable<Unit> Clicked => clicked;

    /// Does what a player's click does, if it may be clicked.
    public void Click()
    {
        if (IsUsable) clicked.OnNext(Unit.Default);
    }

    void IClicked.Clicked(Finger finger) => Click();
}
