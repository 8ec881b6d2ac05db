namespace Skirmish.Playtest;

internal sealed record Options(string Level)
{
    public const string Usage = """
        Plays the game with a scripted pointer. Exits with 1 on a logged error or a battle that does not end.

          dotnet run -c Release --project tests/Playtest -- battle LEVEL [options]

          --seed N      of the first run, 1 by default; each further run adds 1
          --runs N      1 by default
          --idle        the player does nothing; an undecided battle is then no failure
          --shots DIR   plays in a window and writes a picture every three seconds
        """;

    public int Seed { get; private init; } = 1;
    public int Runs { get; private init; } = 1;
    public bool IsIdle { get; private init; }
    public string? Shots { get; private init; }

    /// <summary>Returns null for an invalid command line.</summary>
    public static Options? Parse(ReadOnlySpan<string> arguments) =>
        arguments is ["battle", var level, .. var rest] ? new Options(level).With(rest) : null;

    private Options? With(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => this,
        ["--seed", var text, .. var rest] when int.TryParse(text, out var seed) => (this with { Seed = seed }).With(rest),
        ["--runs", var text, .. var rest] when int.TryParse(text, out var runs) && runs > 0 =>
            (this with { Runs = runs }).With(rest),
        ["--idle", .. var rest] => (this with { IsIdle = true }).With(rest),
        ["--shots", var folder, .. var rest] => (this with { Shots = folder }).With(rest),
        _ => null,
    };
}
