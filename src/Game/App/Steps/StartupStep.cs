/*
 * Frames a step's work with two log lines: Initialize awaits the derived class's Run between them.
 * If Run throws, the "Complete" line is missing and the exception reaches the caller.
 */
using Skirmish.Framework.Logging;
using Skirmish.Framework.Startup;

namespace Skirmish.App.Steps;

/// <summary>A startup step that logs its start and completion.</summary>
public abstract class StartupStep(string startVerb = "Start") : IBeforeInitializableAsync
{
    public const string Tag = "Before.Initializable";

    public virtual async Task Initialize()
    {
        DevLog.Log(Tag, $"{startVerb} {GetType().Name}");
        await Run();
        DevLog.Log(Tag, $"Complete {GetType().Name}");
    }

    protected abstract Task Run();
}
