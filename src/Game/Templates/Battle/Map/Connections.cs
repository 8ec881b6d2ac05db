/*
 * Styles the swipe arrow and the route lines through two settings objects and three templates.
 * Each template creates a WorldLine, stores it in the field its owner draws with, and attaches
 * that same line as a component.
 */
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Data.Battles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.Battle.Map;

/// <summary>The swipe arrow and the route lines.</summary>
internal static class Connections
{
    [Asset("Settings/CoreSettings.asset")]
    private static CoreSettings Colors() => new(ConnectionWrongColor: Concrete, ConnectionCorrectColor: Color.Hex("#1E9BFF"));

    [Asset("Settings/ConnectionViewConfig.asset")]
    private static ConnectionViewConfig RouteStyle() =>
        new(new LineRendererSettings(Color.White, Width: 0.19f, LineTextureMode.Tile, new LineMaterial(DotSpacing: 0.4f)));

    [Template("Connections/ConnectionLine.prefab")]
    private static void ConnectionLine(SwipeArrow arrow)
    {
        arrow.ringRadius = 1.3f;
        arrow.bend = 0.17f;
        arrow.maxBend = 1.2f;
        arrow.tailWhite = 0.55f;
        arrow.With(arrow.line = new WorldLine
        {
            StartWidth = 0.26f,
            EndWidth = 0.46f,
            HeadLength = 0.9f,
            OutlineColor = Outline,
            IsOnTop = true,
            Order = 1,
        });
    }

    /// <summary>
    /// DotScroller looks up the WorldLine on its own object when it is created, so the line is
    /// passed first. At 0.5 units per second and a dot spacing of 0.4, 1.25 dots pass a point each
    /// second.
    /// </summary>
    [Template("Connections/PathLine.prefab")]
    private static void PathLine(LineRendererPath path) => path.With(
        path.lineRenderer = new WorldLine { Order = 2, OutlineColor = Outline }, new DotScroller(0.5f));

    [Template("Connections/PathSprite.prefab")]
    private static void PathSprite(SpriteRendererPath path) =>
        path.With(path.arrowSpriteRenderer = new WorldLine { Width = 0.2f, HeadLength = 0.6f, IsOnTop = true });
}
