using Skirmish.Data;

namespace Skirmish.Battle.Tutorial;

/// <summary>Reports a tutorial step. A delay does not block the following steps.</summary>
public sealed class SendAnalyticsTutorialAction(SendAnalyticsTutorialActionData record) : BaseTutorialAction(record)
{
    public override Task Invoke(TutorialActionData data)
    {
        Report(data.Token).Forget();
        return Task.CompletedTask;
    }

    private async Task Report(CancellationToken token)
    {
        if (record.InvokeDelay > 0) await GameTime.Delay(record.InvokeDelay, token);
        Host.Current.Broker.Publish(new TutorialStepEvent(record.TutorialStepName, record.TutorialStepNumber));
    }
}
