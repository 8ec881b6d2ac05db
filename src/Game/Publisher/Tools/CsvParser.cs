/*
 * Turns delimited text into rows of string cells. The load methods obtain the text, settle the
 * delimiter and hand both to Parse, which walks the characters once and collects them into a cell,
 * a row and the table. AsDictionary then indexes such a table by its header row and first column.
 */
using System.Text;

namespace Skirmish.Publisher.Tools;

/// <summary>
/// Parses CSV and TSV. Quoted cells may contain delimiters and line breaks; a doubled quote is a literal quote.
/// </summary>
public static class CsvParser
{
    public static List<List<string>> LoadFromPath(string path, Delimiter delimiter = Delimiter.Auto, Encoding? encoding = null) =>
        Parse(File.ReadAllText(path, encoding ?? Encoding.UTF8), ResolveDelimiter(delimiter, path));

    public static async Task<List<List<string>>> LoadFromPathAsync(
        string path, Delimiter delimiter = Delimiter.Auto, Encoding? encoding = null) =>
        Parse(await File.ReadAllTextAsync(path, encoding ?? Encoding.UTF8), ResolveDelimiter(delimiter, path));

    public static List<List<string>> LoadFromString(string data, Delimiter delimiter = Delimiter.Comma) =>
        delimiter == Delimiter.Auto
            ? throw new ArgumentException("Delimiter estimation from string is not supported.")
            : Parse(data, delimiter);

    public static Delimiter EstimateDelimiter(string path) => Path.GetExtension(path).ToLowerInvariant() switch
    {
        ".csv" => Delimiter.Comma,
        ".tsv" => Delimiter.Tab,
        var extension => throw new ArgumentException("Delimiter estimation failed. Unknown Extension: " + extension),
    };

    /// <summary>Maps each row's first cell to its cells, keyed by the column names in the header row.</summary>
    public static Dictionary<string, Dictionary<string, string>> AsDictionary(List<List<string>> table)
    {
        var rows = new Dictionary<string, Dictionary<string, string>>();
        foreach (var row in table.Skip(1))
        {
            // Rows with the same first cell share one dictionary, and the later row wins: with the
            // header id,hp the rows a,1 and a,2 leave hp as 2 for a.
            if (!rows.TryGetValue(row[0], out var cells)) rows[row[0]] = cells = [];
            // Each row needs at least as many cells as the header, or the index throws. Extra
            // cells are ignored.
            for (var column = 0; column < table[0].Count; column++) cells[table[0][column]] = row[column];
        }
        return rows;
    }

    /// <summary>
    /// An explicit delimiter wins over the file extension, so files with other extensions load only
    /// with one.
    /// </summary>
    private static Delimiter ResolveDelimiter(Delimiter delimiter, string path) =>
        delimiter == Delimiter.Auto ? EstimateDelimiter(path) : delimiter;

    private static List<List<string>> Parse(string data, Delimiter delimiter)
    {
        // ReplaceLineEndings would also split rows at U+2028, U+0085 and form feeds.
        var text = data.Replace("\r\n", "\n").Replace('\r', '\n').Replace("\n", "\r\n");
        var separator = delimiter.ToChar();
        var table = new List<List<string>>();
        var row = new List<string>();
        var cell = new StringBuilder();
        var isQuoted = false;

        for (var i = 0; i < text.Length; i++)
        {
            // Test for a pair before a single quote, which would toggle isQuoted twice and lose
            // the character. In "a""b" the outer quotes toggle, and the inner pair appends one
            // quote, giving a"b.
            var isEscapedQuote = i + 1 < text.Length && text[i] == '"' && text[i + 1] == '"';
            if (isEscapedQuote) cell.Append(text[++i]);
            else if (text[i] == '"') isQuoted = !isQuoted;
            else if (isQuoted) cell.Append(text[i]);
            else if (text[i] == separator) EndCell();
            else if (text[i] == '\n') EndRow();
            else if (text[i] != '\r') cell.Append(text[i]);
        }
        // Adds a last row that has no line break after it. After a final line break both are
        // empty, so no extra row appears.
        if (row.Count > 0 || cell.Length > 0) EndRow();
        return table;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            EndCell();
            table.Add(row);
            // Start a new list instead of clearing this one, which the table now holds.
            row = [];
        }
    }
}
