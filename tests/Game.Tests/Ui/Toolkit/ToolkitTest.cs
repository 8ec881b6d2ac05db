using Skirmish.Engine.Device;

namespace Skirmish.Game.Tests.Ui.Toolkit;

/// <summary>A host with the tests' templates and one canvas, on which a page unit is a pixel.</summary>
public abstract class ToolkitTest : IDisposable
{
    protected ToolkitTest()
    {
        Host.Log.PrintToConsole = false;
        Host.Log.Written += entry =>
        {
            if (entry.Level is LogLevel.Error or LogLevel.Exception) Errors.Add(entry.Text);
        };
        Canvas = Host.Scenes.Active.Add(new CanvasRoot().Named("Canvas"));
    }

    private protected Host Host { get; } = new(Program.Options with
    {
        Start = null,
        OpenDisplay = () => new HeadlessDisplay(1080, 1920),
        Assemblies = [.. Program.Options.Assemblies, typeof(ToolkitTest).Assembly],
    });

    private protected CanvasRoot Canvas { get; }

    /// <summary>A test fails if it leaves an entry here.</summary>
    private protected List<string> Errors { get; } = [];

    public void Dispose()
    {
        Host.Dispose();
        Assert.Empty(Errors);
    }

    private protected T Show<T>(T control) where T : Control
    {
        Canvas.Has(control);
        Host.Step();
        return control;
    }

    private protected void ExpectErrors(params string[] expected)
    {
        Assert.Equal(expected, Errors);
        Errors.Clear();
    }
}
