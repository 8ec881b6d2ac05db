using Skirmish.App;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.App;

public sealed class CommandLineTests
{
    [Theory]
    [InlineData("--help", 0)]
    [InlineData("--level boss -h", 0)]
    [InlineData("--levle boss", 2)]
    [InlineData("--level", 2)]
    [InlineData("--level --help", 2)]
    [InlineData("--level boss extra", 2)]
    [InlineData("--server http://example.com", 2)]
    [InlineData("--server https://anna:secret@example.com", 2)]
    [InlineData("--server https://example.com/path", 2)]
    [InlineData("--server https://example.com --help", 0)]
    [InlineData("--server --help", 0)]
    [InlineData("--server http://127.0.0.1:7350 --help", 0)]
    [InlineData("--profile ../other", 2)]
    [InlineData("--profile", 2)]
    [InlineData("--profile two --platform-user anna_1 --help", 0)]
    public void Help_and_invalid_arguments_exit_without_opening_a_window(string arguments, int exitCode) =>
        Assert.Equal(exitCode, Program.Main(arguments.Split(' ')));

    [Fact]
    public void Arguments_combine_in_any_order()
    {
        var expected = new CommandLine("boss", IsDeveloper: true);
        Assert.Equal(expected, CommandLine.Parse(["--level", "boss", "--developer"]));
        Assert.Equal(expected, CommandLine.Parse(["--developer", "--level", "boss"]));
    }

    [Theory]
    [InlineData("""{"isDebugUser": true}""", true)]
    [InlineData("""{"isDebugUser": false}""", false)]
    [InlineData("{", false)]
    [InlineData(null, false)]
    public void A_release_build_opens_developer_tools_only_if_its_settings_say_so(string? settings, bool isAllowed)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            if (settings != null) File.WriteAllText(Path.Combine(folder, "settings.json"), settings);
            Assert.Equal(isAllowed, GameSettings.ReadFile(folder).IsDebugUser);
        }
        finally { Directory.Delete(folder, recursive: true); }
        foreach (var option in (string[])["--developer", "--console-password"])
        {
            Assert.Equal(isAllowed, CommandLine.GetUsage(isAllowed).Contains(option));
            var error = Record.Exception(() => CommandLine.Parse([option]).CheckAccess(isAllowed));
            if (isAllowed) Assert.Null(error);
            else Assert.Contains($"{option} needs \"isDebugUser\": true", Assert.IsType<FormatException>(error).Message);
        }
        CommandLine.Parse(["--level", "boss"]).CheckAccess(isAllowed);
    }

    [Theory]
    [InlineData("", false, null)]
    [InlineData("", true, "configured")]
    [InlineData("--server", false, "configured")]
    [InlineData("--server https://example.com", true, "https://example.com/")]
    [InlineData("--level boss", true, null)]
    public void The_settings_select_the_game_server_unless_an_argument_does(string arguments, bool isOn, string? expected)
    {
        var server = CommandLine.Parse(arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .GetServer(new GameSettings { UseGameServer = isOn }, key: "");
        Assert.Equal(expected, server == null ? null : server.Address?.ToString() ?? "configured");
    }
}
