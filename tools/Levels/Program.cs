/*
 * Compiles the drawings of a folder and returns exit code 1 if any of them has errors. Each file
 * passes through LevelDrawing and LevelRules, and its JSON is written only when both accept it, so
 * a faulty drawing leaves the previous JSON in place. Write also skips files whose content would
 * stay the same.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Engine.Hosting;

namespace Skirmish.Levels;

/// <summary>Compiles each level drawing (.txt) into the JSON file that the game loads.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        var folder = arguments.FirstOrDefault() ?? Path.Combine("content", "levels");
        // LevelRules and ReachabilityCheck read prefabs through Host.Current, so the host has to
        // live as long as the loop.
        using var host = new Host(Skirmish.Program.Options with { Start = null });
        var succeeded = true;
        // The &= operator does not short-circuit, so the files after a faulty one are still
        // compiled and their errors shown.
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt").Order()) succeeded &= Compile(file);
        return succeeded ? 0 : 1;
    }

    private static bool Compile(string file)
    {
        try
        {
            var drawing = new LevelDrawing(file, File.ReadAllText(file));
            var level = drawing.ToLevel();
            var errors = new LevelRules(level).Check();
            foreach (var (hex, message) in errors) Console.Error.WriteLine($"{drawing.LocationOf(hex)}: {message}");
            if (errors.Count > 0) return false;
            Write(Path.ChangeExtension(file, ".json"), JsonConvert.SerializeObject(level));
            return true;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return false;
        }
    }

    // A new list, which is empty in most levels, does not change their files.
    private static void Write(string file, string json)
    {
        if (!IsUnchanged(file, json)) File.WriteAllText(file, json + "\n");
    }

    private static bool IsUnchanged(string file, string json)
    {
        if (!File.Exists(file)) return false;
        // Compares parsed content, so layout does not count. A file without CollectableBonuses
        // equals new JSON with "CollectableBonuses":[], but a list that loses its last entry is a
        // change.
        try { return JToken.DeepEquals(WithoutEmptyLists(File.ReadAllText(file)), WithoutEmptyLists(json)); }
        // The file may contain a merge conflict.
        catch (JsonException) { return false; }
    }

    private static JObject WithoutEmptyLists(string json)
    {
        var level = JObject.Parse(json);
        // ToList finishes the search before the first removal, because removing members during the
        // enumeration would disturb it.
        foreach (var list in level.Descendants().OfType<JProperty>().Where(member => member.Value is JArray { Count: 0 }).ToList())
            list.Remove();
        return level;
    }
}
