/*
 * Publishes the step event from a task that Invoke starts but does not await, so the next step
 * need not wait for it.
 */
using Skirmish.Data;

namespace Skirmish.Battle.Tutorial;

/// <summary>Reports a tutorial step. A delay does not block the following steps.</summary>
public sealed class SendAnalyticsTutorialAction(SendAnalyticsTutorialActionData record) : BaseTutorialAction(record)
{
    public float InvokeDelay => record.InvokeDelay;
    public string TutorialStepName => record.TutorialStepName;
    public string TutorialStepNumber => record.TutorialStepNumber;

    public override Task Invoke(TutorialActionData data)
    {
        Report(data.Token).Forget();
        return Task.CompletedTask;
    }

    private async Task Report(CancellationToken token)
    {
        // Without a delay the event is published before Invoke returns, and so before the next
        // step starts.
        if (InvokeDelay > 0) await GameTime.Delay(InvokeDelay, token);
        Host.Current.Broker.Publish(new TutorialStepEvent(TutorialStepName, TutorialStepNumber));
    }
}
