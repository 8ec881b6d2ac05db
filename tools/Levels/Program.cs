using Newtonsoft.Json;
using Skirmish.Engine.Hosting;

namespace Skirmish.Levels;

/// Makes the levels that the game loads out of the drawings beside them.
internal static class Program
{
    private static int Main(string[] arguments)
    {
        var folder = arguments.FirstOrDefault() ?? Path.Combine("content", "levels");
        using var host = new Host(Skirmish.Program.Options with { Start = null });
        var isFine = true;
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt").Order()) isFine &= Compile(file);
        return isFine ? 0 : 1;
    }

    private static bool Compile(string file)
    {
        try
        {
            var drawing = new Drawing(file, File.ReadAllText(file));
            var level = drawing.ToLevel();
            var troubles = new LevelRules(level).Check();
            foreach (var (at, trouble) in troubles) Console.Error.WriteLine($"{drawing.PlaceOf(at)}: {trouble}");
            if (troubles.Count > 0) return false;
            File.WriteAllText(Path.ChangeExtension(file, ".json"), JsonConvert.SerializeObject(level) + "\n");
            return true;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return false;
        }
    }
}
