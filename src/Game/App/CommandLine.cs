namespace Skirmish.App;

public sealed record CommandLine(string? Level = null, bool IsDeveloper = false, bool IsHelp = false)
{
    public const string Usage = """
        Usage: Skirmish [--level NAME] [--developer] [--help]

          --level NAME    starts in the level content/levels/NAME.json
          --developer     enables the developer tools, and lets you choose how payments end
          --help          prints this text
        """;

    /// <exception cref="FormatException">An argument is unknown or lacks its value.</exception>
    public static CommandLine Parse(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new CommandLine(),
        ["--help" or "-h", .. var rest] => Parse(rest) with { IsHelp = true },
        ["--developer", .. var rest] => Parse(rest) with { IsDeveloper = true },
        ["--level", var level and not ['-', ..], .. var rest] => Parse(rest) with { Level = level },
        ["--level", ..] => throw new FormatException("--level needs the name of a level."),
        [var unknown, ..] => throw new FormatException($"Unknown argument: {unknown}"),
    };
}
