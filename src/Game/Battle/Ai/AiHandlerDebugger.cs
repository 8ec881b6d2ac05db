/*
 * Labels the map's reachable obstacles with numbers and writes score tables that refer to them.
 * Both sides meet in one dictionary keyed by hex: numbering fills it, logging looks hexes up in
 * it, and disposal destroys the labels and empties it. The debug switch is read at each call, and
 * without a repository it counts as off.
 */
using System.Globalization;
using System.Text;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Views;
using Skirmish.Data.Debugging;

namespace Skirmish.Battle.Ai;

/// <summary>While the AI debug switch is on, numbers the map's targets and logs the scores that the AI gives them.</summary>
public sealed class AiHandlerDebugger(MapBehaviour mapBehaviour, IDebugRepository? debugRepository) : IDisposable
{
    private const float Y_OFFSET = 2.8f;
    private const int FONT_SIZE = 70, ColumnWidth = 25;

    private readonly Dictionary<Hex, (SceneObject Label, int Number)> numberByPosition = [];

    public bool IsEnabled => debugRepository?.IsAiHandlerDebugEnabled == true;

    public void AddDebugNumbersToReachable()
    {
        if (!IsEnabled) return;
        foreach (var (hex, obstacle) in mapBehaviour.ReachableObstacles)
        {
            // Repeated calls label only new hexes. Entries leave the dictionary only all at once,
            // so Count + 1 never repeats a number in use: after three entries the next is 4.
            if (numberByPosition.ContainsKey(hex)) continue;
            var number = numberByPosition.Count + 1;
            var label = new Label { Text = $"{number}", FontSize = FONT_SIZE, Outline = TextOutline.Dark };
            label.Transform.Size = new Vector2(FONT_SIZE * 2);
            label.Named($"DebugObstaclesNumber_{number}");
            var target = obstacle.GetTransform().Object;
            var added = label.Object;
            if (target.GetComponent<BuildingPlate>() is { } plate)
            {
                // For a plate 100 wide the offset is -(50 + 42) = -92, beyond the plate's half
                // width of 50. The label then goes under the plate's sign instead of the obstacle
                // itself.
                label.Transform.AnchoredPosition = new Vector2(-(plate.PlateSize.X / 2 + FONT_SIZE * 0.6f), 0);
                target = plate.Sign.Object;
            }
            else added = new Sign().At(0, Y_OFFSET, 0).Has(label).Object;
            added.SetParent(target, keepWorld: false);
            numberByPosition.Add(hex, (added, number));
        }
    }

    /// <summary>
    /// The arrays are parallel: index i means the same candidate in each, so positions and every
    /// Values array must be at least as long as scores.
    /// </summary>
    public void LogScoreParametersLog(
        string header, float[] scores, (string Name, float[] Values)[] parametersByName, Hex[] positions)
    {
        if (!IsEnabled) return;
        var text = new StringBuilder(header).Append('\n');
        for (var i = 0; i < scores.Length; i++)
        {
            // The AI can score targets before they are numbered.
            var number = numberByPosition.TryGetValue(positions[i], out var entry) ? $"{entry.Number}" : "?";
            text.Append($"Building number: {number} ".PadRight(ColumnWidth));
            foreach (var (name, values) in parametersByName) text.Append(Column(name, values[i]).PadRight(ColumnWidth));
            text.Append(Column("result", scores[i])).Append('\n');
        }
        Host.Current.Log.Info(text.ToString());
    }

    public void Dispose()
    {
        // Labels are children of map objects and may already be destroyed by now, hence the check.
        foreach (var (label, _) in numberByPosition.Values)
            if (label.IsAlive()) label.DestroyNow();
        numberByPosition.Clear();
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every system. The callers'
    /// PadRight only pads, so text longer than the column width shifts the rest of its row.
    /// </summary>
    private static string Column(string name, float value) =>
        string.Create(CultureInfo.InvariantCulture, $"| {name} - {value} | ");
}
