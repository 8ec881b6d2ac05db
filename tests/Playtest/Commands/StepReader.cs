/*
 * Lets a reader steer the game by lines of text and answers each line with the game time and a new
 * picture. Play splits the work into lines, PlayLine into steps separated by semicolons, and
 * TryPlay turns a step into input. It ends at a logged error, a closing display or the end of the
 * input.
 */
using System.Globalization;
using Skirmish.Engine.Input;

namespace Skirmish.Playtest.Commands;

/// <summary>Plays steps that are written as text, for a person or program that decides after each picture. No time passes
/// between the lines.</summary>
internal sealed class StepReader(GameSession game)
{
    /// <summary>Returns the logged errors. An invalid step is reported and skipped.</summary>
    public List<string> Play(TextReader input)
    {
        // Runs before the first line too, to show the starting state, and once more after a line
        // that caused an error.
        do Console.WriteLine(FormattableString.Invariant($"{game.Seconds:0.0} s: {game.SavePicture()}"));
        while (game.Errors.Count == 0 && !game.Host.Display.IsClosing && PlayLine(input.ReadLine()));
        return game.Errors;
    }

    /// <summary>
    /// Returns false only at the end of the input. An empty line plays nothing, but still leads to
    /// a new picture.
    /// </summary>
    private bool PlayLine(string? line)
    {
        foreach (var step in line?.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [])
            if (!TryPlay(step.Split(' ', StringSplitOptions.RemoveEmptyEntries))) Console.WriteLine($"Invalid step: {step}");
        return line != null;
    }

    /// <summary>
    /// Returns false, without playing anything, for an unknown name, a wrong count of numbers or
    /// text that is not a number.
    /// </summary>
    private bool TryPlay(string[] step)
    {
        // Handled before the numbers, because a key's name would fail to parse as one.
        if (step is ["key", var name]) return Enum.TryParse(name, ignoreCase: true, out Key key) && Do(() => game.PressKey(key));
        var numbers = step.Skip(1)
            .Select(text => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : float.NaN).ToArray();
        if (numbers.Any(float.IsNaN)) return false;
        // A drag takes two or more points, so "drag 0 0 50 50 100 0" passes through three.
        return (step[0], numbers) switch
        {
            ("tap", [var x, var y]) => Do(() => game.Tap(new Vector2(x, y))),
            ("move", [var x, var y]) => Do(() => Hover(x, y)),
            ("scroll", [var x, var y, var notches]) => Do(() =>
            {
                // The pointer must be in place first, as Scroll takes no position.
                Hover(x, y);
                game.Host.Pointers.Scroll(notches);
                game.Wait(0.1);
            }),
            ("wait", [var seconds]) => Do(() => game.Wait(seconds)),
            ("drag", [_, _, _, _, ..]) when numbers.Length % 2 == 0 =>
                Do(() => game.Drag([.. numbers.Chunk(2).Select(point => new Vector2(point[0], point[1]))])),
            _ => false,
        };
    }

    /// <summary>
    /// Waits a moment so that the game can react to the new position before the next input.
    /// </summary>
    private void Hover(float x, float y)
    {
        game.Host.Pointers.Move(0, new Vector2(x, y));
        game.Wait(0.1);
    }

    /// <summary>
    /// Returns true so that an action can stand as the result of a matched step.
    /// </summary>
    private static bool Do(Action action)
    {
        action();
        return true;
    }
}
