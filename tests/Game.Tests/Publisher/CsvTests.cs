/*
 * Pins down how the CSV parser splits text into rows and cells, and how rows become a table looked
 * up by first cell and column name.
 */
using Skirmish.Publisher.Tools;

namespace Skirmish.Game.Tests.Publisher;

public sealed class CsvTests
{
    /// <summary>
    /// Expected text joins cells with | and rows with a slash. A lone \r ends a row too, while \n
    /// inside quotes becomes \r\n.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("a,b\nc,d", "a|b / c|d")]
    [InlineData("a,b\r\nc,\r\n", "a|b / c|")]
    [InlineData("\"a,\n1\",b\rc", "a,\r\n1|b / c")]
    [InlineData("\"say \"\"hi\"\"\",x", "say \"hi\"|x")]
    [InlineData("a,\"\",b", "a|\"|b")]
    [InlineData("a\u2028b,c\u0085d\fe", "a\u2028b|c\u0085d\fe")]
    public void Parses_quotes_delimiters_and_line_ends(string text, string expected) =>
        Assert.Equal(expected, string.Join(" / ", CsvParser.LoadFromString(text).Select(row => string.Join('|', row))));

    [Fact]
    public void Rows_are_keyed_by_first_cell_and_the_last_duplicate_wins()
    {
        var cells = CsvParser.LoadFromString("code\ten\tde\nyes\tYes\tJa\nno\tNo\tNein\nyes\tYep\tJo", Delimiter.Tab);
        var table = CsvParser.AsDictionary(cells);
        // The repeated "yes" keeps its first position but takes the later row's cells.
        Assert.Equal(["yes", "no"], table.Keys);
        Assert.Equal(("yes", "Jo"), (table["yes"]["code"], table["yes"]["de"]));
    }
}
