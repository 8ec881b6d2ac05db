using Skirmish.Engine.Device;
using Skirmish.Templates.Kit.Style;
using Skirmish.Ui.Battle;

namespace Skirmish.Game.Tests.App;

public sealed class StartPicturesTests
{
    [Theory]
    [InlineData(1366, 768)]
    [InlineData(1080, 1920)]
    public void The_start_renders_no_model(int width, int height)
    {
        using var host = new Host(Program.Options with { OpenDisplay = () => new HeadlessDisplay(width, height) });
        host.Log.PrintToConsole = false;
        host.Run(() => Frames.Until(() => host.Scenes.Find<CoreLayout>() != null));
        Assert.Empty(string.Join('\n', Artwork.Rendered.Select(picture => picture.File)));
    }
}
