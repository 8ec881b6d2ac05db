using Skirmish.Ui.Tutorials;
using Signal = System.Reactive.Unit;

namespace Skirmish.App.Connection;

/// <summary>Starts the given tutorials one after the other. A signal during this time is ignored.</summary>
public sealed class StartConcreteMetaTutorialsObserver(IMetaTutorialController controller, IReadOnlyList<string> tutorials)
    : ConnectionObserver<Signal>
{
    private bool isTutorialStarted;

    public override void OnNext(Signal value)
    {
        if (!isTutorialStarted) StartTutorials().Forget();
    }

    private async Task StartTutorials()
    {
        isTutorialStarted = true;
        try
        {
            foreach (var id in tutorials) await controller.TryStartManualTutorial(id);
        }
        finally { isTutorialStarted = false; }
    }
}
