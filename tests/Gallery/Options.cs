/*
 * Turns the command line into an immutable record. Parse takes the arguments from a queue one by
 * one and replaces the record with a changed copy each time, and options with a value take the
 * next argument as well. Bad input throws a FormatException, which Program prints together with
 * Help. Combinations are not checked here: Program decides which option wins.
 */
using System.Globalization;

namespace Skirmish.Gallery;

/// <summary>The gallery's command line.</summary>
internal sealed record Options
{
    /// <summary>
    /// Program prints this below the message of a FormatException, so a new option in Parse needs a
    /// line here too.
    /// </summary>
    public const string Help = """
        Shows any template, scene, model or level.

          dotnet run --project tests/Gallery                         a list to choose from
          dotnet run --project tests/Gallery -- KEY                  one template, scene, model or level in a window,
                                                                     or a screen of the running game, such as Results/Win
          dotnet run --project tests/Gallery -- --list               all keys
          dotnet run --project tests/Gallery -- --play FILE          plays the game for a moment, checks it, writes a picture

          dotnet run --project tests/Gallery -- --screens DIR        pictures of every screen in each of its states, in a tall, a
                                                                     wide and a very wide window; takes --size for one window,
                                                                     and a KEY as the start of the names to draw
          dotnet run --project tests/Gallery -- --pictures content   renders the models of early screens into the content
                                                                     folder, because the game would take too long for them
          dotnet run --project tests/Gallery -- --icon FILE          draws the window's icon for src/Game/Skirmish.ico
        With a KEY:
          --shot FILE       writes a PNG and exits
          --size WxH        of the window and the picture, 1080x1920 by default
          --frames N        before the picture, 60 by default
          --quality NAME    Low, Medium or High
          --over KEY,KEY    templates to show on top, such as a screen over a running battle
          --biome NAME      for a level
          --units ID,ID     for a level: the units of all sides, in place of the Common ones
          --flat            canvases only, drawn without a window or GPU
        """;

    /// <summary>
    /// The argument that is not an option. If there are several, the last one counts. Without one,
    /// Program shows the index page.
    /// </summary>
    public string? Key { get; private init; }
    public string? Shot { get; private init; }
    public string? Play { get; private init; }
    public string? Screens { get; private init; }
    public string? Pictures { get; private init; }
    public string? Icon { get; private init; }
    public string? Biome { get; private init; }
    /// <summary>
    /// Empty rather than null when the option is absent, as is Over, so callers can loop over them
    /// without a check.
    /// </summary>
    public string[] Units { get; private init; } = [];
    public string[] Over { get; private init; } = [];
    public bool IsList { get; private init; }
    public bool IsFlat { get; private init; }

    /// <summary>As given, or null.</summary>
    public (int Width, int Height)? Size { get; private init; }
    /// <summary>
    /// Width and height are given together or not at all, so the defaults of 1080 and 1920 are
    /// never mixed with a given value.
    /// </summary>
    public int Width => Size?.Width ?? 1080;
    public int Height => Size?.Height ?? 1920;
    public int Frames { get; private init; } = 60;
    /// <summary>
    /// Not checked while parsing. Program passes the name to Quality.Named.
    /// </summary>
    public string Quality { get; private init; } = "Medium";

    /// <summary>
    /// Reads from left to right. An option that is given twice keeps its last value.
    /// </summary>
    public static Options Parse(IEnumerable<string> arguments)
    {
        var options = new Options();
        // A queue lets Next take the value of an option, so that the loop does not see it as an
        // argument of its own.
        var rest = new Queue<string>(arguments);
        while (rest.TryDequeue(out var argument))
        {
            // The order of the cases matters. The known options come first, then anything else
            // that starts with a dash is refused, and only what is left becomes the key. Without
            // the dash case a misspelt option would be taken for a key.
            options = argument switch
            {
                "--list" => options with { IsList = true },
                "--flat" => options with { IsFlat = true },
                "--shot" => options with { Shot = Next() },
                "--biome" => options with { Biome = Next() },
                "--over" => options with { Over = Next().Split(',') },
                "--units" => options with { Units = Next().Split(',') },
                "--play" => options with { Play = Next() },
                "--screens" => options with { Screens = Next() },
                "--pictures" => options with { Pictures = Next() },
                "--icon" => options with { Icon = Next() },
                "--frames" => options with { Frames = Number(Next()) },
                "--quality" => options with { Quality = Next() },
                "--size" => WithSize(options, Next().Split('x')),
                ['-', ..] => throw new FormatException($"{argument} is not a known option."),
                _ => options with { Key = argument },
            };

            // Takes the next argument as it stands, even if it starts with a dash. It throws if
            // the option was the last argument.
            string Next() => rest.TryDequeue(out var next) ? next : throw new FormatException($"{argument} needs a value.");
        }
        return options;
    }

    /// <summary>
    /// Needs exactly two parts around a small x: "1600x900" gives 1600 and 900, while "1600" and
    /// "1x2x3" throw.
    /// </summary>
    private static Options WithSize(Options options, string[] size) => size is [var width, var height]
        ? options with { Size = (Number(width), Number(height)) }
        : throw new FormatException("A size is written like 1600x900.");

    /// <summary>
    /// Refuses zero, negative numbers, text and anything too large for an int. The invariant
    /// culture keeps the result independent of the machine's language.
    /// </summary>
    private static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number > 0
            ? number
            : throw new FormatException($"\"{text}\" is not a positive number.");
}
