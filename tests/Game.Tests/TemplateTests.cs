/*
 * Instantiates the templates in the host's assets one after another and collects log entries above
 * plain messages, prefixed with the template's key.
 */
namespace Skirmish.Game.Tests;

public sealed class TemplateTests
{
    /// <summary>Catches unresolved links, unknown models and errors in the first frames, and names the template.</summary>
    [Fact]
    public void Every_template_instantiates_and_runs_without_errors()
    {
        using var host = new Host(Program.Options with { Start = null });
        var errors = new List<string>();
        foreach (var template in host.Assets.Templates)
        {
            void RecordError(LogEntry entry)
            {
                if (entry.Level != LogLevel.Log) errors.Add($"{template.Key}: {entry.Text}");
            }
            // Subscribed per template and removed after its three frames, so that an entry is
            // recorded once, under the right key.
            host.Log.Written += RecordError;
            if (template.RootType == typeof(Scene)) host.Run(() => host.Scenes.Load(template.Key));
            else template.Instantiate();
            host.Step(3);
            host.Log.Written -= RecordError;
        }
        Assert.Empty(errors);
    }
}
