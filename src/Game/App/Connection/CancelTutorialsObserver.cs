/*
 * Turns one signal into a cancel for both tutorial controllers, so that the sender need not know
 * which of them is active.
 */
using Skirmish.Ui.AutoBattle.Tutorials;
using Skirmish.Ui.Tutorials;
using Signal = System.Reactive.Unit;

namespace Skirmish.App.Connection;

/// <summary>Cancels whatever tutorial is running.</summary>
public sealed class CancelTutorialsObserver(
    IMetaTutorialController tutorials, AutoBattlerTutorialController autoBattlerTutorials) : ConnectionObserver<Signal>
{
    public override void OnNext(Signal value)
    {
        // Without a current phase this does nothing, and the menu tutorial is still cancelled.
        autoBattlerTutorials.CurrentTutorialPhase?.Cancel();
        tutorials.CancelTutorial();
    }
}
