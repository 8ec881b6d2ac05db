using Skirmish.Framework.Logging;
using Skirmish.Framework.Startup;

namespace Skirmish.App.Steps;

/// A step of the start that says in the log when it begins and when it is done.
public abstract class StartStep : IBeforeInitializableAsync
{
    public const string Tag = "Before.Initializable";

    public async Task Initialize()
    {
        DevLog.Log(Tag, $"Start {GetType().Name}");
        await Run();
        DevLog.Log(Tag, $"Complete {GetType().Name}");
    }

    protected abstract Task Run();
}
