/*
 * Checks small helpers for text, colours, numbers, shuffling, a looping queue and 2D arrays,
 * mostly as tables of expected and actual values. The helpers are called directly; the host
 * matters only where they log or draw random numbers. It is created with a fixed seed, and xUnit
 * makes a new instance per test case, so no test depends on numbers drawn by another.
 */
using Newtonsoft.Json;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Framework.Collections;
using Skirmish.Framework.Values;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Game.Tests.Framework;

public sealed class ValuesTests : IDisposable
{
    private readonly Host host = new(new HostOptions { Seed = 3 });

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The cases also fix the edges: a run of capitals splits before its last letter, zero has no
    /// Roman form and gives an empty text, and hex output drops alpha and truncates (0.5 * 255 =
    /// 127.5 becomes 7F). Text that is no colour gives Color.Clear.
    /// </summary>
    [Fact]
    public void String_and_colour_helpers_return_the_expected_text()
    {
        (string Expected, string Actual)[] cases =
        [
            ("LevelWinScreen", "level_win-screen".ToCamelCase()),
            ("Camel Case String", "camelCaseString".SplitCamelCase()),
            ("HTML Parser", "HTMLParser".SplitCamelCase()),
            ("A", "a".SplitCamelCase()),
            ("", 0.ToRoman()),
            ("IV", 4.ToRoman()),
            ("MCMXCIV", 1994.ToRoman()),
            ("#FF7F00", new Color(1, 0.5f, 0, 0.3f).ToHex()),
            ("#C9FFA8", "#C9FFA8".ToEngineColor().ToHex()),
            ("<color=#FF0000>a</color>", "a".Colored(new Color(1, 0, 0))),
            ("<color=darkblue>a</color>", "a".Colored(Colors.darkblue)),
            ("<b><size=12>a</size></b>", "a".Sized(12).Bold()),
        ];
        Assert.Equal(cases.Select(it => it.Expected), cases.Select(it => it.Actual));
        Assert.Equal(Color.Clear, "no colour".ToEngineColor());
    }

    [Theory]
    [InlineData("flaw", "lawn", 2)]
    [InlineData("", "abc", 3)]
    [InlineData("abc", "", 3)]
    [InlineData("close", "Close", 1)]
    [InlineData("saturday", "sunday", 3)]
    public void Edit_distance_counts_changed_characters(string first, string second, int distance) =>
        Assert.Equal(distance, first.DistanceTo(second));

    /// <summary>
    /// NotInRange pushes a value inside the range to the nearer bound, the middle going to the
    /// upper one. Snap rounds halves to even, so 7.5 / 5 = 1.5 and 12.5 / 5 = 2.5 both become 2
    /// steps, or 10. Past the end of a parabola X stays at 4 while the height goes on falling: 3 +
    /// 4 * 2 * (1.5 - 2.25) = -3. ClampX does not reorder swapped bounds: 9 exceeds 5 and gives 5,
    /// while 6 is tested against 7 first and gives 7.
    /// </summary>
    [Fact]
    public void Math_helpers_return_the_expected_values()
    {
        var ring = new int[5];
        (float Expected, float Actual)[] cases =
        [
            (10, 5f.NotInRange(0, 10)),
            (0, 4.9f.NotInRange(10, 0)),
            (0, 0f.NotInRange(0, 10)),
            (12, 12f.NotInRange(0, 10)),
            (10, 5f.ClosestPoint(10, 0)),
            (0, (-3f).ClosestPoint(0, 10)),
            (10, 7.5f.Snap(5)),
            (10, 12.5f.Snap(5)),
            (4, new RangedInt(2, 4).LerpFromRange(7)),
            (16, new RangedInt(2, 4).LerpFromRangeUnclamped(7)),
            (250, ExtendedMath.Remap(15, 0, 10, 100, 200)),
            (5, ExtendedMath.Parabola(new Vector3(0, 3, 0), new Vector3(4, 3, 0), 2, 0.5f).Y),
            (4, ExtendedMath.Parabola(new Vector3(0, 3, 0), new Vector3(4, 3, 0), 2, 1.5f).X),
            (-3, ExtendedMath.Parabola(new Vector3(0, 3, 0), new Vector3(4, 3, 0), 2, 1.5f).Y),
            (2, ring.NextIndexInCircle(7)),
            (4, ring.NextIndexInCircle(-6)),
            (5, new Vector2(9, 0).ClampX(7, 5).X),
            (7, new Vector2(6, 0).ClampX(7, 5).X),
        ];
        Assert.Equal(cases.Select(it => it.Expected), cases.Select(it => it.Actual));
        // Both candidates are at distance 1, so the first one wins. Empty input gives the zero
        // vector.
        Assert.Equal(Vector3.UnitX, Vector3.Zero.GetClosest([Vector3.UnitX, Vector3.UnitY]));
        Assert.Equal(Vector3.Zero, Vector3.One.GetClosest([]));
        Assert.Equal(Vector3.Zero, new Vector3[0].AverageVector());
    }

    /// <summary>
    /// InsertAt puts a default value at the index, and an index equal to the length appends. Beyond
    /// that the same array comes back and an error is logged. The three entries are the two
    /// rejected inserts and the lookup in an empty array, so valid calls must log nothing.
    /// </summary>
    [Fact]
    public void Out_of_range_indices_are_logged()
    {
        host.Log.PrintToConsole = false;
        var errors = new List<string>();
        host.Log.Written += entry => errors.Add(entry.Text);
        int[] numbers = [1, 2];
        Assert.Equal([1, 0, 2], numbers.InsertAt(1));
        Assert.Equal([1, 2, 0], numbers.InsertAt(2));
        Assert.Same(numbers, numbers.InsertAt(3));
        Assert.Same(numbers, numbers.InsertAt(-1));
        Assert.Equal(-1, Array.Empty<int>().NextIndexInCircle(1));
        Assert.Equal(3, errors.Count);
    }

    [Fact]
    public void Shuffle_is_in_place_and_deterministic_for_a_seed()
    {
        // The copy in b is taken before a is shuffled, so equal results prove that the seed alone
        // decides the order.
        int[] a = [.. Enumerable.Range(0, 20)], b = [.. a];
        Assert.Same(a, a.Shuffle(7));
        Assert.Equal(a, b.Shuffle(7));
        Assert.Equal(Enumerable.Range(0, 20), a.Order());
        Assert.NotEqual(Enumerable.Range(0, 20), a);

        int[] c = [.. Enumerable.Range(0, 20)];
        // Only the items that match the predicate trade places; each odd number must still sit at
        // its own index.
        c.Shuffle(number => number % 2 == 0);
        Assert.All(Enumerable.Range(0, 10), half => Assert.Equal(half * 2 + 1, c[half * 2 + 1]));
        Assert.NotEqual(Enumerable.Range(0, 20), c);
        Assert.True(Enumerable.Range(0, 5).ShuffleUnsafe(_ => true).IsShuffled(Enumerable.Range(0, 5)));
    }

    [Fact]
    public void Shuffle_of_a_lazy_sequence_is_eager_and_follows_the_host_seed()
    {
        // The Where hides the range behind a plain iterator, so Shuffle cannot treat it as a
        // collection. No seed is passed below, so the order has to come from the host's seed of 3.
        static IEnumerable<int> Numbers() => Enumerable.Range(0, 20).Where(_ => true);
        var shuffled = Numbers().Shuffle();
        Assert.Equal(Numbers().Shuffle(seed: 3), shuffled);
    }

    /// <summary>
    /// With an odd count one item may be left without a partner to swap with, as the a in "acb" is.
    /// In "abdc" two of four items have not moved, which is too many.
    /// </summary>
    [Theory]
    [InlineData("abc", "acb", true)]
    [InlineData("abcd", "abdc", false)]
    [InlineData("ab", "ba", true)]
    [InlineData("a", "a", true)]
    public void IsShuffled_allows_one_unmoved_item_in_an_odd_count(string before, string after, bool isShuffled) =>
        Assert.Equal(isShuffled, after.IsShuffled(before));

    [Fact]
    public void Looped_queue_wraps_around_and_serializes_its_position()
    {
        // Starting at index 2, three calls give c, a, b and bring the position back to 2.
        // Enumeration starts there too and does not move it, so the copy read from JSON goes on
        // with c.
        var queue = new LoopedQueue<string>(["a", "b", "c"], 2);
        Assert.Equal("cab", queue.Dequeue() + queue.Dequeue() + queue.Dequeue());
        Assert.Equal(["c", "a", "b"], queue);
        queue = JsonConvert.DeserializeObject<LoopedQueue<string>>(JsonConvert.SerializeObject(queue))!;
        Assert.Equal("ca", queue.Dequeue() + queue.Dequeue());
        Assert.Empty(new LoopedQueue<string>());
    }

    [Fact]
    public void Rows_columns_and_blocks_are_extracted_from_a_2D_array()
    {
        int[,] array = { { 1, 2, 3 }, { 4, 5, 6 } };
        Assert.Equal([4, 5, 6], array.GetRow(1));
        Assert.Equal([2, 5], array.GetColumn(1));
        Assert.Equal([1, 2, 3, 4, 5, 6], array.ToRowArray());
        // The block is taken from the top left corner, rows first. Three rows do not fit into two,
        // and that gives an empty array just as a negative size does.
        Assert.Equal([1, 2, 4, 5], array.GetInnerTwoDimensionalArray(2, 2).ToRowArray());
        Assert.Empty(array.GetInnerTwoDimensionalArray(3, 1));
        Assert.Empty(array.GetInnerTwoDimensionalArray(-1, 2));
    }
}
