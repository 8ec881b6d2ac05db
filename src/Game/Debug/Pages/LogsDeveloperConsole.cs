/*
 * Builds one toggle for each known tag, reading and writing the shared DevLog.Tags table directly.
 * A tag missing from the table reads as off until it is switched.
 */
using Skirmish.Debug.Menu;
using Skirmish.Framework.Logging;

namespace Skirmish.Debug.Pages;

/// <summary>Switches log tags for this run of the game.</summary>
public sealed class LogsDeveloperConsole(IReadOnlyList<DeveloperLogTagData> tags) : IDeveloperConsole
{
    public void Build()
    {
        var group = new ConsoleGroup("Logs");
        foreach (var tag in tags.Select(data => data.Tag))
            group.Toggle(tag, () => DevLog.Tags.GetValueOrDefault(tag), isOn => DevLog.Tags[tag] = isOn);
    }
}
