/*
 * Supplies the colours and lines that show a connection, as two settings objects and three line
 * templates. Where a path keeps its line in a field, the line is created, stored and attached in
 * one expression, so that field and scene share one object.
 */
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Data;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle;

/// How a swipe is shown.
internal static class Connections
{
    [Asset("Settings/CoreSettings.asset")]
    private static CoreSettings Colors() => new(ConnectionWrongColor: Snow.WithAlpha(0.55f), ConnectionCorrectColor: Owners[0].WithAlpha(0.9f));

    /// Dots that wander towards the target.
    [Asset("Settings/ConnectionViewConfig.asset")]
    private static ConnectionViewConfig Ways() => new(new LineRendererSettings(Color.White, Width: 0.16f, Dash: 0.16f, Gap: 0.2f));

    [Template("Connections/ConnectionLine.prefab")]
    private static void ConnectionLine(WorldLine line) => (line.StartWidth, line.EndWidth, line.IsOnTop) = (0.08f, 0.3f, true);

    [Template("Connections/PathLine.prefab")]
    private static void PathLine(LineRendererPath path) => path.With(path.lineRenderer = new WorldLine { Order = 1 }, new Wander(0.5f));

    /// <summary>
    /// The head narrows from 0.6 to 0, which makes a plain line look like an arrow tip.
    /// </summary>
    [Template("Connections/PathSprite.prefab")]
    private static void PathSprite(ArrowPath path) =>
        path.Has(path.shaft = new WorldLine { Width = 0.2f, IsOnTop = true },
            path.head = new WorldLine { StartWidth = 0.6f, EndWidth = 0, IsOnTop = true });
}
