/*
 * Opens a real level and dresses it up as a battle under way. StagedBattle loads the map, adds the
 * HUD, finds paths between buildings, and puts models on them; then it holds a pointer down to
 * show a swipe. The models are not game squads: a RouteFollower on each one moves it along its
 * path, frame by frame. The steps in Open depend on each other, as routes and pixel positions need
 * the loaded map.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Templates;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.Style.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

/// <summary>A staged battle with the HUD, moving squads and a swipe in progress.</summary>
internal static class Showroom
{
    /// <summary>Null selects the first biome.</summary>
    public static readonly HostLocal<string?> Biome = new(() => null);

    [Template("showroom")]
    private static void Scene(Scene scene) => scene.Has(new StagedBattle());

    private sealed class StagedBattle : Component
    {
        private readonly Pathfinding pathfinding = new();
        private MapBehaviour map = null!;

        /// <summary>
        /// OnStarted cannot be awaited, so the loading continues on its own after it returns.
        /// </summary>
        protected override void OnStarted() => Open().Forget();

        private async Task Open()
        {
            map = (await SingleLevel.Open("showcase", Biome.Value)).Map;
            Host.Current.Assets.Instantiate<CanvasRoot>("Samples/Battle");
            // Must come before the first Route call, which searches this map.
            pathfinding.SetMap(map);

            var (home, airfield) = (Find("player", "TankFactory"), Find("player", "HelicopterFactory"));
            var (violet, radar) = (Find("violet", "TankFactory"), Find("neutral", "BufferFactory"));
            AddSquad("Tank", 0, Route(home, Find("neutral", "RocketTower")), power: 14, distance: 7.7f);
            AddSquad("Tank", 1, Route(Find("red", "TankFactory"), violet), power: 11, distance: 4.3f);
            AddSquad("Tank", 2, Route(violet, radar), power: 9, distance: 3.2f);
            // Ground points are lifted to a height of 1.2, so the helicopters fly over the same
            // path that a ground squad would take.
            Vector3[] flight = [.. Route(airfield, Find("neutral", "CannonTower")).Select(point => point with { Y = 1.2f })];
            AddSquad("Helicopter", 0, flight, power: 6, distance: 5.4f, count: 3, spacing: 1.05f);

            // The pointer goes down on the home factory and moves to the radar with no release
            // after it, which keeps the swipe on screen.
            Host.Current.Pointers.Press(0, PixelsOf(home));
            Host.Current.Pointers.Move(0, PixelsOf(radar));
        }

        /// <summary>
        /// Tags match by prefix, so whatever follows the type is ignored. First throws if the level
        /// has no such building.
        /// </summary>
        private Building Find(string owner, string type) =>
            map.Buildings.Values.First(building => building.Owner.Id == owner && building.Object.Tag.StartsWith(type));

        private Vector3[] Route(Building from, Building to) => [.. pathfinding.GetPath(from, to).VectorPath!];

        // The leader carries the number, and the other units follow in pairs.
        private void AddSquad(
            string unit, int owner, Vector3[] route, int power, float distance, int count = 5, float spacing = 0.8f)
        {
            // The owner number selects just the colour; the route decides where the squad starts.
            var color = Palette.Owners[owner];
            for (var i = 0; i < count; i++)
            {
                // With spacing 0.8, odd units stand 0.312 to one side and even units 0.312 to the
                // other.
                var sideOffset = i == 0 ? 0 : (i % 2 - 0.5f) * 0.78f * spacing;
                // Integer division makes the pairs: units 1 and 2 trail by one spacing, 3 and 4 by
                // two. The squad's distance must exceed the longest trail, or the last units would
                // start before the route does.
                var model = Units.Vehicle(unit, new Look { Tint = color, Brightness = 1.3f }).Root.Scaled(1.3f).Outlined()
                    .With(new RouteFollower(route, distance - (i + 1) / 2 * spacing, sideOffset));
                if (i == 0) model.Has(PowerSign(color, power));
                map.Object.Has(model);
            }
        }

        private static Sign PowerSign(Color color, int power)
        {
            var plate = new Plate(color, color.MultiplyRgb(0.75f))
            {
                Radius = 22,
                BorderWidth = 4,
                BorderColor = Palette.Outline
            };
            return new Sign { MinScale = 0.9f }.At(0, 0.95f, 0)
                .Has(Panel(plate, Center().Sized(60, 42), Text(PlateNumber, Stretch(2), $"{power}")));
        }

        /// <summary>
        /// Needs a main camera, so it is called after the level has opened.
        /// </summary>
        private static Vector2 PixelsOf(Building building) => Camera.Main!.WorldToScreen(building.Transform.Position).AsVector2();
    }

    /// <summary>Moves along a route in a loop.</summary>
    private sealed class RouteFollower(Vector3[] route, float startDistance, float sideOffset) : Component
    {
        private const float Speed = 0.8f;

        private float distance = startDistance;
        /// <summary>
        /// Index of the current segment, from route[leg] to route[leg + 1]; the distance is
        /// measured from its start. A route needs at least two points.
        /// </summary>
        private int leg;

        protected override void OnUpdate()
        {
            distance += Speed * GameTime.Delta;
            // A loop, because the start distance can span several legs: 7.7 over legs of 3 and 3
            // leaves 1.7 on the third.
            while (distance > Vector3.Distance(route[leg], route[leg + 1]))
            {
                distance -= Vector3.Distance(route[leg], route[leg + 1]);
                // Four points have three legs, so after leg 2 the unit jumps back to the first
                // point.
                leg = (leg + 1) % (route.Length - 1);
            }
            var forward = Vector3.Normalize(route[leg + 1] - route[leg]);
            // Horizontal and at right angles to the movement. A vertical leg would have no such
            // direction, and normalizing the zero vector gives NaN.
            var side = Vector3.Normalize(Vector3.Cross(forward, Vector3.UnitY));
            Transform.Position = route[leg] + forward * distance + side * sideOffset;
            Transform.Rotation = Rotations.LookAlong(forward);
        }
    }
}
