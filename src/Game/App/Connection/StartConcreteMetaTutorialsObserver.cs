using Skirmish.Ui.Tutorials;
using Signal = System.Reactive.Unit;

namespace Skirmish.App.Connection;

/// <summary>Starts the given tutorials one after the other. A signal during this time is ignored.</summary>
public sealed class StartConcreteMetaTutorialsObserver(IMetaTutorialController controller, IReadOnlyList<string> tutorials)
    : ConnectionObserver<Signal>
{
    private Task start = Task.CompletedTask;

    public override void OnNext(Signal value)
    {
        if (start.IsCompleted) (start = StartTutorials()).Forget();
    }

    private async Task StartTutorials()
    {
        foreach (var id in tutorials) await controller.TryStartManualTutorial(id);
    }
}
