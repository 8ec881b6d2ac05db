/*
 * Turns the arguments of the command line into an immutable record. Read takes the words one by
 * one from a queue and replaces the record with a changed copy for each, so a repeated option
 * overrides the earlier one. Input that doesn't fit ends in a FormatException whose text names the
 * problem.
 */
using System.Globalization;

namespace Skirmish.Gallery;

/// What the command line asks for.
internal sealed record Wish
{
    public const string Help = """
        The gallery shows whatever the game is made of.

          dotnet run --project tests/Gallery                         a list to choose from
          dotnet run --project tests/Gallery -- KEY                  one template, scene, model or level in a window
          dotnet run --project tests/Gallery -- --list               all keys
          dotnet run --project tests/Gallery -- --play FILE          plays the game for a moment, checks it, writes a picture

        With a KEY:
          --shot FILE       writes a picture and ends
          --size WxH        of the window and the picture, 1080x1920 if left out
          --frames N        before the picture, 60 if left out
          --quality NAME    Low, Medium or High
          --biome NAME      for a level
          --flat            the canvases alone, drawn without a window or a graphics card
        """;

    public string? Key { get; private init; }
    public string? Shot { get; private init; }
    public string? Play { get; private init; }
    public string? Biome { get; private init; }
    public bool IsList { get; private init; }
    public bool IsFlat { get; private init; }
    /// <summary>
    /// This and the defaults below hold when the option is left out, and Help repeats them, so
    /// change both together.
    /// </summary>
    public int Width { get; private init; } = 1080;
    public int Height { get; private init; } = 1920;
    public int Frames { get; private init; } = 60;
    public string Quality { get; private init; } = "Medium";

    public static Wish Read(IEnumerable<string> arguments)
    {
        var wish = new Wish();
        var rest = new Queue<string>(arguments);
        while (rest.TryDequeue(out var word))
        {
            // The pattern for a leading dash has to follow the known options, or it would catch
            // them too. Any other word becomes the key, and the last one wins.
            wish = word switch
            {
                "--list" => wish with { IsList = true },
                "--flat" => wish with { IsFlat = true },
                "--shot" => wish with { Shot = Next() },
                "--biome" => wish with { Biome = Next() },
                "--play" => wish with { Play = Next() },
                "--frames" => wish with { Frames = Number(Next()) },
                "--quality" => wish with { Quality = Next() },
                "--size" => Sized(wish, Next().Split('x')),
                ['-', ..] => throw new FormatException($"{word} is not understood."),
                _ => wish with { Key = word },
            };

            // Takes the value of an option off the same queue, so the loop doesn't see it as a
            // word of its own.
            string Next() => rest.TryDequeue(out var next) ? next : throw new FormatException($"{word} needs something behind it.");
        }
        return wish;
    }

    /// <summary>
    /// "1600x900" splits into two parts and fits; "1600" gives one part and "1x2x3" three, and both
    /// are refused.
    /// </summary>
    private static Wish Sized(Wish wish, string[] size) => size is [var width, var height]
        ? wish with { Width = Number(width), Height = Number(height) }
        : throw new FormatException("A size is written like 1600x900.");

    /// <summary>
    /// Zero, negative numbers, fractions and values beyond the range of int are refused alike. The
    /// invariant culture keeps the result independent of the computer's language.
    /// </summary>
    private static int Number(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number > 0
            ? number
            : throw new FormatException($"\"{text}\" is no number above 0.");
}
