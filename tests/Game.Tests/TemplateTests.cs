namespace Skirmish.Game.Tests;

public sealed class TemplateTests
{
    /// A link that leads nowhere, an unknown model or an error in the first frames names its template here.
    [Fact]
    public void Every_template_comes_to_life()
    {
        using var host = new Host(Program.Options with { Start = null });
        var troubles = new List<string>();
        foreach (var template in host.Assets.Templates)
        {
            void Note(LogEntry line)
            {
                if (line.Level != LogLevel.Info) troubles.Add($"{template.Key}: {line.Text}");
            }
            host.Log.Written += Note;
            if (template.RootType == typeof(Scene)) host.Run(() => host.Scenes.Load(template.Key));
            else template.Instantiate();
            host.Step(3);
            host.Log.Written -= Note;
        }
        Assert.Empty(troubles);
    }
}
