using System.Runtime.CompilerServices;
using Skirmish.Engine.Device;
using Skirmish.Gallery;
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
        Assert.Empty(string.Join('\n', Artwork.Used.Select(picture => picture.File).Where(file => !host.Assets.Contains(file))));
    }

    /// <summary>If this fails, run <c>dotnet run -c Release --project tests/Gallery -- --pictures content</c>.</summary>
    [Fact]
    public void The_screens_of_the_first_days_have_current_pictures_of_all_models()
    {
        var problems = PreparedPictures.FindOutdated(GetSourceFolder());
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>A build leaves files in its own content folder that have been deleted here.</summary>
    private static string GetSourceFolder([CallerFilePath] string thisFile = "") =>
        Path.GetFullPath("../../../content", Path.GetDirectoryName(thisFile)!);
}
