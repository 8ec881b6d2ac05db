using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Steps;
using Signal = System.Reactive.Unit;

namespace Skirmish.App.Connection;

/// <summary>Cancels the running menu tutorial if it is one of the given ones.</summary>
public sealed class CancelConcreteMetaTutorialsObserver(IMetaTutorialController controller, IReadOnlyList<string> tutorials)
    : ConnectionObserver<Signal>
{
    public override void OnNext(Signal value)
    {
        if (controller.ActiveTutorial is ManualMetaTutorial active && tutorials.Contains(active.ID)) controller.CancelTutorial();
    }
}
