using System.Reactive;
using System.Reactive.Subjects;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

public sealed class Button : InteractiveControl, IClickHandler
{
    private readonly Subject<Unit> clicked = new();

    public Button() => clicked.CompleteOnDestroy(this);

    /// <summary>Subscribers run in order of subscription. An exception propagates to the caller of <see cref="Click"/>.</summary>
    public IObservable<Unit> OnClick => clicked;

    /// <summary>Simulates a click. Does nothing unless <see cref="InteractiveControl.IsUsable"/> is true.</summary>
    public void Click()
    {
        if (IsUsable) clicked.OnNext(Unit.Default);
    }

    void IClickHandler.OnClick(Finger finger) => Click();
}
