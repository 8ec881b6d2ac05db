/*
 * Turns three event streams into one preview. A start event stores the building and then takes the
 * same path as later moves: each update works out the marked buildings and the routes, then
 * refreshes rings, route lines and arrow together. A finish event or disposal clears them. The
 * stored start building gates updates, while the lists of drawn paths and highlighted tiles
 * remember what is on screen, so that an update can tell what to add or remove. OnCreated has to
 * run before Initialize, whose initial reset already uses the arrow.
 */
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
public sealed class ConnectionViewBehaviour : Component, IDisposable
{
    private const float HEIGHT_OFFSET = 0.2f;

    private readonly CoreSettings colors = Host.Current.Assets.Get<CoreSettings>("Settings/CoreSettings.asset");
    private readonly ConnectionViewConfig connectionViewConfig =
        Host.Current.Assets.Get<ConnectionViewConfig>("Settings/ConnectionViewConfig.asset");
    private readonly bool isConnectionArrow = DataServiceFactory.ContentService.GetCoreConfig().Result.IsConnectionArrow;
    /// <summary>
    /// A route has two entries here if isConnectionArrow is set: its sprite and its line.
    /// </summary>
    private readonly List<PathWrapper> paths = [];
    private readonly HashSet<Tile> highlightTiles = [];
    private SwipeArrow connection = null!;
    private CompositeDisposable compositeDisposable = [];

    /// <summary>Null while there is no swipe.</summary>
    private IReachableObstacle? startBuilding;

    /// <summary>Shows the swipes of these streams until <see cref="Dispose"/>.</summary>
    public void Initialize(
        IObservable<StartConnectBuildingsData> start, IObservable<UpdateConnectBuildingsData> update,
        IObservable<FinishConnectBuildingsData> finish)
    {
        // Drops earlier subscriptions first, so that a second call does not handle each event
        // twice.
        Dispose();
        compositeDisposable =
            [start.Subscribe(StartConnection), update.Subscribe(UpdateConnection), finish.Subscribe(FinishConnection)];
    }

    public void Dispose()
    {
        compositeDisposable.Dispose();
        // Once unsubscribed, no finish event arrives, so a swipe in progress is cleared here.
        FinishConnection(default);
    }

    protected override void OnCreated()
    {
        connection = Host.Current.Assets.Instantiate<SwipeArrow>("Connections/ConnectionLine.prefab", Object);
        connection.Hide();
    }

    private void StartConnection(StartConnectBuildingsData data)
    {
        startBuilding = data.Building;
        // With no paths yet, only the start building is marked and the arrow runs from it to the
        // pointer.
        UpdateConnection(new UpdateConnectBuildingsData([], data.CurrentPosition));
    }

    private void UpdateConnection(UpdateConnectBuildingsData data)
    {
        if (startBuilding == null) return;
        var routes = data.BuildingsAndPaths.Where(path => !path.IsNullOrEmpty()).ToArray();
        // The first route's target stands for all routes. The length check keeps an empty array
        // from being indexed.
        var isOnTarget = routes.Length > 0 && PlayerInput.IsOnTarget(data.CurrentPosition, routes[0].To!);

        // Away from the target a release sends nothing, so only the player's own buildings stay marked.
        var marked = data.BuildingsAndPaths.Select(path => path.From!)
            .Where(building => isOnTarget || building.GetOwner() == startBuilding.GetOwner())
            .DefaultIfEmpty(startBuilding).ToArray();
        HighlightTiles(marked);
        RenderPaths(isOnTarget ? routes : []);

        // Two own buildings with the pointer off target give three waypoints, so two legs. On the
        // target, the arrow ends at the last marked building.
        var waypoints = marked.Select(building => building.GetTransform().Position);
        if (!isOnTarget) waypoints = waypoints.Append(data.CurrentPosition);
        connection.Show(
            [.. waypoints.Select(point => point.OffsetY(HEIGHT_OFFSET))],
            isOnTarget ? [.. routes[^1].VectorPath!] : [],
            isOnTarget ? colors.ConnectionCorrectColor : colors.ConnectionWrongColor);
    }

    private void FinishConnection(FinishConnectBuildingsData data)
    {
        startBuilding = null;
        connection.Hide();
        RenderPaths([]);
        HighlightTiles([]);
    }

    private void HighlightTiles(IReachableObstacle[] buildings)
    {
        var tiles = buildings.Select(building => building.CurrentTile).OfType<Tile>().ToArray();
        // Needs the previous set, so it must run before that is cleared below.
        foreach (var tile in highlightTiles.Except(tiles)) tile.DisableHighlight();
        foreach (var tile in tiles) tile.Highlight();
        highlightTiles.Clear();
        highlightTiles.UnionWith(tiles);
    }

    // A route that is already drawn keeps its line, whose dots would otherwise jump back at every move of the pointer.
    private void RenderPaths(AttackPath[] routes)
    {
        // The filter runs lazily, so a route drawn in this loop also stops an equal one later in
        // the array.
        foreach (var route in routes.Where(route => !paths.Exists(drawn => drawn.Shows(route))))
        {
            if (isConnectionArrow) Draw("PathSprite", route, [Above(route.Path![0]), Above(route.Path[^1])]);
            // Points under water are raised to ground level.
            Draw("PathLine", route, [.. route.VectorPath!.Select(point => point.SetY(Math.Max(point.Y, 0)))])
                .ApplyPathProperties(connectionViewConfig.ConnectionLineRendererSettings);
        }

        // Destroys the views before their entries are removed, because the list is what leads to
        // them.
        foreach (var (view, _) in paths.Where(drawn => !routes.Any(drawn.Shows))) view.Object.Destroy();
        paths.RemoveAll(drawn => !routes.Any(drawn.Shows));
    }

    private ConnectionPath Draw(string template, AttackPath route, Vector3[] points)
    {
        var view = Host.Current.Assets.Instantiate<ConnectionPath>($"Connections/{template}.prefab", Object);
        view.UpdatePoints(points);
        paths.Add(new PathWrapper(view, route));
        return view;
    }

    private static Vector3 Above(Hex hex) => Vector3.Max(hex.ToVector(true), hex.ToVector(false)).OffsetY(HEIGHT_OFFSET);

    private readonly record struct PathWrapper(ConnectionPath ConnectionPath, AttackPath AttackPath)
    {
        /// <summary>
        /// Compares the hexes by value, so a new route object over the same hexes keeps its line,
        /// while one different hex redraws it.
        /// </summary>
        public bool Shows(AttackPath route) =>
            route.From == AttackPath.From && route.To == AttackPath.To && route.Path!.AsSpan().SequenceEqual(AttackPath.Path);
    }
}
