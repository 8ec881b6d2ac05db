namespace Skirmish.App;

public sealed record CommandLine(string? Level = null, bool IsHelp = false)
{
    public const string Usage = """
        Usage: Skirmish [--level NAME] [--help]

          --level NAME    starts in the level content/levels/NAME.json
          --help          prints this text
        """;

    /// <exception cref="FormatException">An argument is unknown or lacks its value.</exception>
    public static CommandLine Parse(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new CommandLine(),
        ["--help" or "-h", .. var rest] => Parse(rest) with { IsHelp = true },
        ["--level", var level and not ['-', ..], .. var rest] => Parse(rest) with { Level = level },
        ["--level", ..] => throw new FormatException("--level needs the name of a level."),
        [var unknown, ..] => throw new FormatException($"Unknown argument: {unknown}"),
    };
}
