using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Map.Views.Connections;
using Skirmish.Data;
using Skirmish.Templates;
using Skirmish.Templates.Battle;

namespace Skirmish.Gallery.Samples;

/// A battle as the player sees it: a level, what lies over it, and tanks on their way.
internal static class Showroom
{
    [Template("showroom")]
    private static void Scene(Scene scene) => scene.Has(new Opening());

    private sealed class Opening : Component
    {
        protected override void Started() => Open().Forget();

        private static async Task Open()
        {
            var map = (await SingleLevel.Open("level")).Map;
            Host.Current.Assets.Instantiate<CanvasRoot>("Samples/Battle");

            var ways = new Pathfinding();
            ways.SetMap(map);
            var home = map.Buildings.Values.First(building => building.Owner.Id == PlayersSettings.Current.PlayerId);
            var target = map.Buildings.Values.First(building => building.UnitType == UnitType.Helicopter);
            var way = ways.GetPath(home, target).VectorPath!;

            var dots = Host.Current.Assets.Instantiate<ConnectionPath>("Connections/PathLine.prefab", map.Object);
            dots.ApplyPathProperties(Host.Current.Assets.Get<ConnectionViewConfig>("Settings/ConnectionViewConfig.asset").ConnectionLineRendererSettings);
            dots.UpdatePoints(way);
            var look = new Look { Tint = Palette.Owners[0] };
            for (var i = 0; i < 6; i++)
                map.Object.Has(Units.Tank(look).Has(Effects.Dust()).With(new March(way, behind: i / 2 * 0.5f, beside: i % 2 * 0.4f - 0.2f)));
        }
    }

    /// Drives along a way, and again when it is there.
    private sealed class March(Vector3[] way, float behind, float beside) : Component
    {
        private const float Speed = 0.8f;

        private float distance = 2 - behind;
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
