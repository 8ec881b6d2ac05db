/*
 * Turns the command line of the playtest into one record, or into null if any part of it is
 * invalid. Parse recognises the command together with the arguments it requires, builds a record
 * with them, and hands what remains to With, which takes one option at a time and returns changed
 * copies. The small text parsers return null for bad input, and that null becomes the result of
 * the whole parse. The remaining members derive answers from the parsed values: whether balance
 * targets apply, where pictures go and which folder holds the save.
 */
namespace Skirmish.Playtest;

/// <summary>
/// The values besides Command have private setters, so code outside can read them but gets them
/// filled in only through Parse. Equality compares the arrays in Squads and Levels by reference, so
/// parsing the same duel of two squads twice gives two unequal records. Inside this record the name
/// File means the property, so a call to the file class of System.IO needs its full name here.
/// </summary>
internal sealed record Options(string Command)
{
    /// <summary>
    /// The text is not generated from the patterns in Parse and With, so a new or renamed option
    /// must be changed in both places, and so must a default that is quoted here. The indentation
    /// of the closing quotes is removed from each line, and a text line indented less than them
    /// does not compile.
    /// </summary>
    public const string Usage = """
        Plays the game with scripted input. Exits with 1 on a logged error, a dead end or a battle that does not end.

          dotnet run -c Release --project tests/Playtest -- COMMAND

          arena --seasons N                   the arena's ladder without its battles; prints a line a day
            --wins PERCENT                      60 by default
            --bought N                          buys N attempts a day
          battle LEVEL [--idle]               one level; --idle only watches
          campaign --levels N                 from the menu, until level N is won; ends with the balance figures
            --claim                             also claims free chests, quests and events, at eight battles a day
            --fights N                          arena fights and auto-battles after every tenth level; 5 by default
            --from N                            starts at level N, with all units at their highest level
            --no-upgrades                       never visits the garage
            --idle                              only watches each level, as a practice battle
            --human                             waits 2 to 5 seconds between two moves of a battle, like a person
            --keyboard                          uses the pointer only on the battlefield
          damage FILE                         damages each value of a save, FILE, and its name, starts the game, and plays it
                                                some days later; --runs N tries only N random groups of them
          days --days N                       six battles, four auto-battles and the arena every day, with a restart between
                                                days; claims all, and spends it in the garage and the shop; from 30 days on,
                                                it also fails if a balance figure clearly misses its target
            --spend                             also spends the weekly credit of the test store
            --server                            signs in to a game server, and checks its copy of the save every evening
          duel UNITS UNITS [--levels N,N]     two squads of the auto-battle, each a list such as Tank,Buffer
          duel --matrix                       1000 auto-battles of random squads; prints how often each unit wins
          duel --road                         the squads of the auto-battle's levels against random ones of equal power
            --replay FILE                       instead fights the auto-battles of "days" again; FILE is its output
          monkey --minutes N                  random input, resizes and restarts for that many game minutes
            --from N                            skips to level N if the save is new; by default half of the runs skip to 20
            --server                            with a game server that sometimes does not answer
            --cheats                            also uses the developers' console
          steps --shots DIR                   reads steps from the standard input and writes a picture after each line:
                                                "tap X Y", "drag X Y X Y ...", "move X Y", "scroll X Y NOTCHES",
                                                "key NAME", "wait SECONDS", several on a line separated by ";"
            --size WxH                          of the window

          --seed N      1 by default
          --runs N      plays N seeds, from that one on
          --jobs N      plays that many seeds at once
          --user DIR    keeps the save there, of several runs in a folder for each seed; "days" continues on the save's next day
          --shots DIR   plays a battle or campaign in a window and writes a picture at every tap and every 20 seconds,
                        or draws a duel every 5 seconds
        """;

    /// <summary>
    /// The limit itself counts: with 30 days ChecksTargets can be true, with 29 it is false.
    /// </summary>
    private const int MinDaysToCheck = 30;

    public string Level { get; private init; } = "";
    /// <summary>
    /// Any integer is accepted, zero and negative ones too, unlike the counts of runs and jobs,
    /// which must be positive.
    /// </summary>
    public int Seed { get; private init; } = 1;
    /// <summary>
    /// Also decides the folder of a save: with one run GetUserFolder returns the folder of --user
    /// itself, with three runs it returns a subfolder named after the seed, such as DIR/5 for seed
    /// 5.
    /// </summary>
    public int Runs { get; private init; } = 1;
    public int Jobs { get; private init; } = 1;

    /// <summary>The levels of a campaign, the number of days or seasons, or the minutes of a monkey run.</summary>
    public int Length { get; private init; }

    public int WinPercent { get; private init; } = 60;
    public int BoughtAttempts { get; private init; }

    /// <summary>The arena fights, and the auto-battles, of a campaign after every tenth level.</summary>
    public int Fights { get; private init; } = 5;

    /// <summary>The unit ids of both sides of a duel.</summary>
    public string[][] Squads { get; private init; } = [];

    /// <summary>The level of each side of a duel.</summary>
    public int[]? Levels { get; private init; }

    /// <summary>
    /// Parse must test for --matrix and --road before its pattern for two squads. Otherwise "duel
    /// --matrix --seed 5" would be read as a squad "--matrix" against a squad "--seed", and the
    /// left-over 5 would make the line invalid.
    /// </summary>
    public bool IsMatrix { get; private init; }
    public bool IsRoad { get; private init; }

    /// <summary>The output of a <c>days</c> run.</summary>
    public string? DaysFile { get; private init; }

    /// <summary>The preferences file of the save to damage.</summary>
    public string? File { get; private init; }

    /// <summary>
    /// This switch and those below it start as false and can only be turned on, so repeating one
    /// changes nothing.
    /// </summary>
    public bool IsIdle { get; private init; }
    public bool HasHumanPace { get; private init; }
    public bool ClaimsRewards { get; private init; }
    /// <summary>
    /// Turns ChecksTargets off however long the run is, because the targets assume free income
    /// only.
    /// </summary>
    public bool SpendsCredit { get; private init; }
    public bool UsesKeyboard { get; private init; }
    public bool UsesCheats { get; private init; }
    public bool UsesServer { get; private init; }

    /// <summary>The first level of a campaign or monkey run; 0 if not given.</summary>
    public int From { get; private init; }

    /// <summary>
    /// The one switch that starts as true, because its option, --no-upgrades, takes something away.
    /// </summary>
    public bool VisitsGarage { get; private init; } = true;
    /// <summary>
    /// The default equals the default size of GameSession, so a change to one should be made to the
    /// other.
    /// </summary>
    public (int Width, int Height) Size { get; private init; } = (1366, 768);
    /// <summary>
    /// Required right after the steps command, and optional elsewhere. A later --shots replaces the
    /// folder.
    /// </summary>
    public string? Shots { get; private init; }
    /// <summary>
    /// Private because the folder to use depends on the seed and on Runs; callers ask GetUserFolder
    /// instead.
    /// </summary>
    private string? User { get; init; }

    /// <summary>Returns null for an invalid command line.</summary>
    public static Options? Parse(ReadOnlySpan<string> arguments) => arguments switch
    {
        ["arena", "--seasons", var count, .. var rest] => WithLength("arena", count)?.With(rest),
        ["battle", var level, .. var rest] => new Options("battle") { Level = level }.With(rest),
        ["campaign", "--levels", var count, .. var rest] => WithLength("campaign", count)?.With(rest),
        ["damage", var file, .. var rest] => new Options("damage") { File = file }.With(rest),
        ["days", "--days", var count, .. var rest] => WithLength("days", count)?.With(rest),
        ["duel", "--matrix", .. var rest] => new Options("duel") { IsMatrix = true }.With(rest),
        ["duel", "--road", .. var rest] => new Options("duel") { IsRoad = true }.With(rest),
        ["duel", var player, var enemy, .. var rest] =>
            new Options("duel") { Squads = [player.Split(','), enemy.Split(',')] }.With(rest),
        ["monkey", "--minutes", var count, .. var rest] => WithLength("monkey", count)?.With(rest),
        ["steps", "--shots", var folder, .. var rest] => new Options("steps") { Shots = folder }.With(rest),
        _ => null,
    };

    /// <summary>Whether the economy has the time, and only the free income, for which its targets are set.</summary>
    public bool ChecksTargets => Command == "days" && Length >= MinDaysToCheck && !SpendsCredit;

    /// <summary>
    /// With the folder "out", the name "battle" and seed 3 this gives out/battle-3, to which
    /// GameSession appends the frame number and ".png". Null, without --shots, is the value for
    /// which GameSession opens no window.
    /// </summary>
    public string? PicturePrefix(string name, int seed) => Shots == null ? null : Path.Combine(Shots, $"{name}-{seed}");

    /// <summary>Null for a temporary folder.</summary>
    public string? GetUserFolder(int seed) => User != null && Runs > 1 ? Path.Combine(User, $"{seed}") : User;

    /// <summary>
    /// Zero, a negative number or text that is no number gives null. Parse calls With through "?.",
    /// so for "days --days 0" the remaining options are not even looked at.
    /// </summary>
    private static Options? WithLength(string command, string text) =>
        int.TryParse(text, out var length) && length > 0 ? new Options(command) { Length = length } : null;

    /// <summary>
    /// A part that is no number becomes 0, so the pattern below rejects it together with real
    /// zeros.
    /// </summary>
    private static int[]? ParseLevels(string text)
    {
        // "5,7" gives 5 and 7. "5,x" gives 5 and 0 and so null, and "5" or "5,7,9" fail because
        // the pattern wants exactly two entries, one for each side.
        var levels = text.Split(',').Select(part => int.TryParse(part, out var level) ? level : 0).ToArray();
        return levels is [> 0, > 0] ? levels : null;
    }

    /// <summary>
    /// "800x600" gives (800, 600). The separator is a small x, so "800X600" stays in one piece and
    /// gives null, as does "0x600".
    /// </summary>
    private static (int, int)? ParseSize(string text) => text.Split('x') is [var width, var height]
        && int.TryParse(width, out var x) && int.TryParse(height, out var y) && x > 0 && y > 0 ? (x, y) : null;

    /// <summary>
    /// Each case takes an option, with its value if it has one, off the front and calls With on the
    /// copy with the rest, until nothing is left. For "--seed 7 --idle" the first copy has Seed 7,
    /// the second also IsIdle, and the empty rest returns that one. Options can therefore come in
    /// any order, and the last of two equal ones wins. An unknown option, a missing value or a
    /// failed "when" test falls through to the last case, whose null discards everything read
    /// before. Command is not consulted, so an option is accepted after any command.
    /// </summary>
    private Options? With(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => this,
        ["--seed", var text, .. var rest] when int.TryParse(text, out var seed) => (this with { Seed = seed }).With(rest),
        ["--runs", var text, .. var rest] when int.TryParse(text, out var runs) && runs > 0 =>
            (this with { Runs = runs }).With(rest),
        ["--jobs", var text, .. var rest] when int.TryParse(text, out var jobs) && jobs > 0 =>
            (this with { Jobs = jobs }).With(rest),
        ["--levels", var text, .. var rest] when ParseLevels(text) is { } levels => (this with { Levels = levels }).With(rest),
        ["--wins", var text, .. var rest] when int.TryParse(text, out var wins) => (this with { WinPercent = wins }).With(rest),
        ["--bought", var text, .. var rest] when int.TryParse(text, out var bought) =>
            (this with { BoughtAttempts = bought }).With(rest),
        ["--fights", var text, .. var rest] when int.TryParse(text, out var fights) => (this with { Fights = fights }).With(rest),
        ["--from", var text, .. var rest] when int.TryParse(text, out var level) => (this with { From = level }).With(rest),
        ["--claim", .. var rest] => (this with { ClaimsRewards = true }).With(rest),
        ["--no-upgrades", .. var rest] => (this with { VisitsGarage = false }).With(rest),
        ["--cheats", .. var rest] => (this with { UsesCheats = true }).With(rest),
        ["--server", .. var rest] => (this with { UsesServer = true }).With(rest),
        ["--human", .. var rest] => (this with { HasHumanPace = true }).With(rest),
        ["--keyboard", .. var rest] => (this with { UsesKeyboard = true }).With(rest),
        ["--spend", .. var rest] => (this with { SpendsCredit = true }).With(rest),
        ["--idle", .. var rest] => (this with { IsIdle = true }).With(rest),
        ["--shots", var folder, .. var rest] => (this with { Shots = folder }).With(rest),
        ["--size", var text, .. var rest] when ParseSize(text) is { } size => (this with { Size = size }).With(rest),
        ["--replay", var file, .. var rest] => (this with { DaysFile = file }).With(rest),
        ["--user", var folder, .. var rest] => (this with { User = folder }).With(rest),
        _ => null,
    };
}
