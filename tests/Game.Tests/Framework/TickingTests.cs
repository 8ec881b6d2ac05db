/*
 * Checks tick sequences, in which one step runs per tick until it has ended, and delayed progress.
 * Tests build steps from short texts through CreateTickable, whose commands write their names to
 * executed. Ticks are called by hand with fixed times, so no clock is involved.
 */
using System.Globalization;
using Skirmish.Framework.Ticking;

namespace Skirmish.Game.Tests.Framework;

public sealed class TickingTests
{
    private readonly List<string> executed = [];

    // ";" separates steps and "," parallel items. A number is a delay in seconds; a word is a command that records itself. In the
    // expected text, "|" separates ticks.
    [Theory]
    [InlineData("a; b; c", 4, false, "a|b|c|")]
    [InlineData("a, b; c", 3, false, "a b|c|")]
    [InlineData("a, b; c", 5, true, "a b|c|b a|c|a b")]
    [InlineData("a; 0.5; b", 5, false, "a|||b|")]
    [InlineData("0.3, a; b", 3, false, "a||b")]
    [InlineData("", 2, true, "|")]
    public void Steps_run_one_after_another(string steps, int ticks, bool isLoop, string expected)
    {
        // In a loop, parallel items swap their order on each repeat: "a b", then "b a", then "a
        // b". An empty loop must return from Tick and not spin.
        var sequence = isLoop ? new LoopTickSequence() : new TickSequence();
        foreach (var step in steps.Split("; ", StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = step.Split(", ").Select(CreateTickable).ToArray();
            var parallel = new CompositeTickable(parts[0]);
            foreach (var part in parts[1..]) parallel.Join(part);
            sequence.Append(parallel);
        }
        var executedPerTick = new List<string>();
        for (var i = 0; i < ticks; i++)
        {
            // At 0.25 per tick, a delay of 0.5 fills two ticks and 0.3 also needs two, so the next
            // step starts on the tick after.
            sequence.Tick(0.25f);
            executedPerTick.Add(string.Join(" ", executed));
            // Cleared so that each entry holds just what its own tick ran.
            executed.Clear();
        }
        Assert.Equal(expected, string.Join("|", executedPerTick));
    }

    [Fact]
    public void Join_adds_to_the_current_step()
    {
        var sequence = new TickSequence();
        sequence.Join(CreateTickable("a"));
        sequence.Append(CreateTickable("b"));
        sequence.Join(CreateTickable("c"));
        sequence.Tick(1);
        // "c" joined the step that is running, with "a", and not the appended "b".
        Assert.Equal(["a", "c"], executed);
        Assert.False(sequence.IsEnded);
        sequence.Reset();
        sequence.Tick(1);
        // After Reset the next tick runs "b"; "a" and "c" are not repeated.
        Assert.Equal(["a", "c", "b"], executed);
    }

    [Fact]
    public void Progress_begins_after_the_delay_and_ends_past_one()
    {
        var reports = new List<double>();
        ITickable progress = new TickProgress(value => reports.Add(Math.Round(value, 3)), duration: 1, delay: 0.3f);
        for (var i = 0; i < 7; i++)
        {
            Assert.False(progress.IsEnded);
            progress.Tick(0.2f);
        }
        Assert.True(progress.IsEnded);
        // Seven ticks give six reports: 0.2 is still within the delay, 0.4 gives 0.1, and 1.4
        // gives 1.1, which is not capped at 1. Rounding hides float errors.
        Assert.Equal([0.1, 0.3, 0.5, 0.7, 0.9, 1.1], reports);
    }

    /// <summary>
    /// A number becomes a progress of zero duration, so just its delay takes time.
    /// </summary>
    private ITickable CreateTickable(string part) => float.TryParse(part, CultureInfo.InvariantCulture, out var delay)
        ? new TickProgress(_ => { }, 0, delay)
        : new OneTickCommand(() => executed.Add(part));
}
