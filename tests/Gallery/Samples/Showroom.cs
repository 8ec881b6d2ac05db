using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Templates;
using Skirmish.Templates.Battle;
using Skirmish.Templates.Models;
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery.Samples;

/// A battle as the player sees it: a level, what lies over it, squads on their way, and a swipe.
internal static class Showroom
{
    public static string? Biome { get; set; }

    [Template("showroom")]
    private static void Scene(Scene scene) => scene.Has(new Opening());

    private sealed class Opening : Component
    {
        private readonly Pathfinding ways = new();
        private MapBehaviour map = null!;

        protected override void Started() => Open().Forget();

        private async Task Open()
        {
            map = (await SingleLevel.Open("showcase", Biome)).Map;
            Host.Current.Assets.Instantiate<CanvasRoot>("Samples/Battle");
            ways.SetMap(map);

            var (home, airfield) = (Find("player", "TankFactory"), Find("player", "HelicopterFactory"));
            var (tower, violet) = (Find("neutral", "RocketTower"), Find("violet", "TankFactory"));
            Send(Units.Tank, 0, home, tower, count: 14, along: 7.7f);
            Send(Units.Tank, 1, Find("red", "TankFactory"), violet, count: 11, along: 4.3f);
            Send(Units.Tank, 2, violet, Find("neutral", "BufferFactory"), count: 9, along: 3.2f);
            Send(Units.Helicopter, 0, airfield, Find("neutral", "CannonTower"), count: 6, along: 5.4f, height: 1.2f);

            var pointers = Host.Current.Pointers;
            pointers.Press(0, PixelsOf(home));
            pointers.Move(0, PixelsOf(Find("neutral", "BufferFactory")));
        }

        private Building Find(string owner, string kind) =>
            map.Buildings.Values.First(building => building.Owner.Id == owner && building.Object.Tag.StartsWith(kind));

        private static Vector2 PixelsOf(Building building) => Camera.Main!.ToScreen(building.Transform.Position).AsVector4().AsVector2();

        private void Send(Func<Look, Model> unit, int owner, Building from, Building to, int count, float along, float height = 0)
        {
            Vector3[] way = [.. ways.GetPath(from, to).VectorPath!.Select(point => height > 0 ? point with { Y = height } : point)];
            var (color, room) = (Palette.Owners[owner], height > 0 ? 1.3f : 1);
            for (var i = 0; i < (height > 0 ? 3 : 5); i++)
            {
                var model = unit(new Look { Tint = color, Brightness = 1.3f }).Scaled(1.3f).Outlined()
                    .With(new March(way, along - (i + 1) / 2 * 0.8f * room, beside: i == 0 ? 0 : (i % 2 * 0.62f - 0.31f) * room));
                if (i == 0) model.Has(new Sign { LeastScale = 0.9f }.At(0, 0.95f, 0).Has(
                    Panel(new Plate(color, color.Times(0.75f)) { Radius = 22, BorderWidth = 4, BorderColor = Palette.Outline }, Middle().Sized(60, 42),
                        Text(Count, Whole(2), $"{count}"))));
                map.Object.Has(model);
            }
        }
    }

    /// Drives along a way, and again when it is there.
    private sealed class March(Vector3[] way, float along, float beside) : Component
    {
        private const float Speed = 0.8f;

        private float distance = along;
        private int leg;

        protected override void Frame()
        {
            distance += Speed * GameTime.Delta;
            while (distance > Vector3.Distance(way[leg], way[leg + 1]))
            {
                distance -= Vector3.Distance(way[leg], way[leg + 1]);
                leg = (leg + 1) % (way.Length - 1);
            }
            var forward = Vector3.Normalize(way[leg + 1] - way[leg]);
            Transform.Position = way[leg] + forward * distance + Vector3.Normalize(Vector3.Cross(forward, Vector3.UnitY)) * beside;
            Transform.Rotation = Rotations.Look(forward);
        }
    }
}
