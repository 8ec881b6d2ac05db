using System.Reactive.Disposables;
using Skirmish.Battle.Input;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map.Views.Connections;

/// <summary>
/// Previews a swipe: the arrow, the routes that the squads would take, and rings on the sources and the target.
/// </summary>
public sealed class ConnectionViewBehaviour : Component
{
    private const float HEIGHT_OFFSET = 0.2f;

    private readonly CoreSettings colors = Host.Current.Assets.Get<CoreSettings>("Settings/CoreSettings.asset");
    private readonly bool isConnectionArrow = DataServiceFactory.ContentService.GetCoreConfig().Result.IsConnectionArrow;
    private readonly List<ConnectionPath> routeLines = [], routeArrows = [];
    private readonly HashSet<Tile> highlightTiles = [];
    private SwipeArrow connection = null!;

    /// <summary>Null while there is no swipe.</summary>
    private IReachableObstacle? startBuilding;

    /// <summary>Shows the input's swipes until the result is disposed.</summary>
    public IDisposable Initialize(PlayerInput input) => new CompositeDisposable(
        input.Subscribe<StartConnectBuildingsData>(StartConnection),
        input.Subscribe<UpdateConnectBuildingsData>(UpdateConnection),
        input.Subscribe<FinishConnectBuildingsData>(_ => FinishConnection()),
        Disposable.Create(FinishConnection));

    protected override void OnCreated()
    {
        connection = Host.Current.Assets.Instantiate<SwipeArrow>("Connections/ConnectionLine.prefab", Object);
        connection.Hide();
    }

    private void StartConnection(StartConnectBuildingsData data)
    {
        startBuilding = data.Building;
        UpdateConnection(new UpdateConnectBuildingsData([], data.CurrentPosition));
    }

    private void UpdateConnection(UpdateConnectBuildingsData data)
    {
        if (startBuilding == null) return;
        var routes = data.BuildingsAndPaths.Where(path => !path.IsNullOrEmpty()).ToArray();
        var isOnTarget = routes.Length > 0 && PlayerInput.IsOnTarget(data.CurrentPosition, routes[0].To!);

        // Away from the target a release sends nothing, so only the player's own buildings stay marked.
        var marked = data.BuildingsAndPaths.Select(path => path.From!)
            .Where(building => isOnTarget || building.GetOwner() == startBuilding.GetOwner())
            .DefaultIfEmpty(startBuilding).ToArray();
        Highlight(marked);
        ShowRoutes(isOnTarget ? routes : []);

        var waypoints = marked.Select(building => building.GetTransform().Position);
        if (!isOnTarget) waypoints = waypoints.Append(data.CurrentPosition);
        connection.Show(
            [.. waypoints.Select(point => point.OffsetY(HEIGHT_OFFSET))],
            isOnTarget ? [.. routes[^1].VectorPath!] : [],
            isOnTarget ? colors.ConnectionCorrectColor : colors.ConnectionWrongColor);
    }

    private void FinishConnection()
    {
        startBuilding = null;
        connection.Hide();
        ShowRoutes([]);
        Highlight([]);
    }

    private void Highlight(IReachableObstacle[] buildings)
    {
        var tiles = buildings.Select(building => building.CurrentTile).OfType<Tile>().ToArray();
        foreach (var tile in highlightTiles.Except(tiles)) tile.DisableHighlight();
        foreach (var tile in tiles) tile.Highlight();
        highlightTiles.Clear();
        highlightTiles.UnionWith(tiles);
    }

    private void ShowRoutes(AttackPath[] routes)
    {
        // Points under water are raised to ground level.
        Show(routeLines, "PathLine", routes, route => [.. route.VectorPath!.Select(point => point.SetY(Math.Max(point.Y, 0)))]);
        if (isConnectionArrow) Show(routeArrows, "PathSprite", routes, route => [Above(route.Path![0]), Above(route.Path[^1])]);
    }

    // Unused views are deactivated and kept for the next swipe.
    private void Show(List<ConnectionPath> views, string template, AttackPath[] routes, Func<AttackPath, Vector3[]> points)
    {
        while (views.Count < routes.Length) views.Add(CreateView(template));
        for (var i = 0; i < views.Count; i++)
        {
            views[i].Object.SetActive(i < routes.Length);
            if (i < routes.Length) views[i].UpdatePoints(points(routes[i]));
        }
    }

    private ConnectionPath CreateView(string template)
    {
        var assets = Host.Current.Assets;
        var view = assets.Instantiate<ConnectionPath>($"Connections/{template}.prefab", Object);
        var config = assets.Get<ConnectionViewConfig>("Settings/ConnectionViewConfig.asset");
        view.ApplyPathProperties(config.ConnectionLineRendererSettings);
        return view;
    }

    private static Vector3 Above(Hex hex) => Vector3.Max(hex.ToVector(true), hex.ToVector(false)).OffsetY(HEIGHT_OFFSET);
}
