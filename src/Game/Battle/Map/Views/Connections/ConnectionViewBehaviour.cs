using System.Reactive.Disposables;
using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Connections;

/// Shows what the player's swipe would do: a line from the chosen buildings to the finger, the ways that squads would take,
/// and the tiles that have a part in it.
public sealed class ConnectionViewBehaviour : Component
{
    private const float HEIGHT_OFFSET = 0.2f, RING_RADIUS = 1.3f;

    private readonly CoreSettings colors = Host.Current.Assets.Get<CoreSettings>("Settings/CoreSettings.asset");
    private readonly bool isConnectionArrow =
        Host.Current.Assets.TryGet<CoreConfig>("config/core_config", out var config) && config.IsConnectionArrow;
    private readonly List<ConnectionPath> paths = [], arrows = [];
    private readonly HashSet<Tile> highlightTiles = [];
    private WorldLine connection = null!;

    /// Follows the swipes until the result is disposed.
    public IDisposable Initialize(PlayerInput input) => new CompositeDisposable(
        input.Subscribe<StartConnectBuildingsData>(StartConnection),
        input.Subscribe<UpdateConnectBuildingsData>(UpdateConnection),
        input.Subscribe<FinishConnectBuildingsData>(_ => FinishConnection()),
        Disposable.Create(FinishConnection));

    protected override void Created()
    {
        connection = Host.Current.Assets.Instantiate<WorldLine>("Connections/ConnectionLine.prefab", Object);
        connection.Object.SetActive(false);
    }

    private void StartConnection(StartConnectBuildingsData data)
    {
        connection.Object.SetActive(true);
        UpdateConnection(new UpdateConnectBuildingsData([new AttackPath(null, data.Building, null, null)], data.CurrentPosition));
    }

    private void UpdateConnection(UpdateConnectBuildingsData data)
    {
        var ways = data.BuildingsAndPaths.Where(way => !way.IsNullOrEmpty()).ToArray();
        var isRight = ways.Length > 0 && PlayerInput.IsOnTarget(data.CurrentPosition, ways[0].To!);
        // On a target the arrow leaves the finger, and points at the ring.
        var stops = data.BuildingsAndPaths.Select(way => way.From!.GetTransform().Position);
        Vector3[] points = [.. (isRight ? stops : stops.Append(data.CurrentPosition)).Select(point => point.OffsetY(HEIGHT_OFFSET))];
        points[0] = Towards(points[0], points[1]);
        if (isRight) points[^1] = Towards(points[^1], points[^2]);
        connection.SetPoints(points);
        var color = isRight ? colors.ConnectionCorrectColor : colors.ConnectionWrongColor;
        connection.Colors = Gradient.Of(Color.Lerp(color, Color.White, 0.55f), color);

        // Ways below the water are shown on it.
        Show(paths, "PathLine", ways, way => [.. way.VectorPath!.Select(point => point.SetY(Math.Max(point.Y, 0)))]);
        if (isConnectionArrow) Show(arrows, "PathSprite", ways, way => [OnArrow(way.Path![0]), OnArrow(way.Path[^1])]);

        ClearHighlights();
        foreach (var way in data.BuildingsAndPaths)
            foreach (var place in (IReachableObstacle?[])[way.From, way.To])
                if (place?.CurrentTile is { } tile && highlightTiles.Add(tile)) tile.Highlight();
    }

    private void FinishConnection()
    {
        connection.Object.SetActive(false);
        foreach (var drawing in paths.Concat(arrows)) drawing.Object.SetActive(false);
        ClearHighlights();
    }

    private void ClearHighlights()
    {
        foreach (var tile in highlightTiles) tile.DisableHighlight();
        highlightTiles.Clear();
    }

    // Drawings stay for the next ways.
    private void Show(List<ConnectionPath> drawings, string template, AttackPath[] ways, Func<AttackPath, Vector3[]> points)
    {
        while (drawings.Count < ways.Length) drawings.Add(Draw(template));
        for (var i = 0; i < drawings.Count; i++)
        {
            drawings[i].Object.SetActive(i < ways.Length);
            if (i < ways.Length) drawings[i].UpdatePoints(points(ways[i]));
        }
    }

    private ConnectionPath Draw(string template)
    {
        var assets = Host.Current.Assets;
        var drawing = assets.Instantiate<ConnectionPath>($"Connections/{template}.prefab", Object);
        var config = assets.Get<ConnectionViewConfig>("Settings/ConnectionViewConfig.asset");
        drawing.ApplyPathProperties(config.ConnectionLineRendererSettings);
        return drawing;
    }

    private static Vector3 Towards(Vector3 from, Vector3 to) =>
        Vector3.Lerp(from, to, Math.Min(0.4f, RING_RADIUS / Vector3.Distance(from, to)));

    private static Vector3 OnArrow(Hex hex) =>
        Vector3.Max(hex.ToVector(true), hex.ToVector(false)).OffsetY(HEIGHT_OFFSET);
}
