using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.Debug.Overlay;

/// <summary>Draws the paths of the auto-battle's units, with a cross at each point.</summary>
public sealed class DrawPathSystem : AutoBattleLines
{
    private const float CrossRadius = 0.1f;

    private static readonly Color[] debugPathColors =
        [Color.Hex("#4C9DFF"), Color.Hex("#FF7468"), Color.Hex("#63D68B"), Color.Hex("#F2BE4A"), Color.Hex("#C7A2FF")];

    protected override IEnumerable<(Vector3 From, Vector3 To, Color Color)> GetLines(EcsManager current)
    {
        foreach (var (number, unit) in current.Units.Where(unit => unit.IsAlive).Index())
        {
            var color = debugPathColors[number % debugPathColors.Length];
            var points = current.World.GetPool<PathComponent>().Get(unit.Entity.Id).Points;
            for (var i = 0; i + 1 < points.Count; i++)
            {
                var point = ToWorld(points[i]);
                yield return (point, ToWorld(points[i + 1]), color);
                yield return (point - CrossRadius * Vector3.UnitX, point + CrossRadius * Vector3.UnitX, color);
                yield return (point - CrossRadius * Vector3.UnitZ, point + CrossRadius * Vector3.UnitZ, color);
            }
        }
    }

    private static Vector3 ToWorld(Vector2 point) => new(point.X, 0, point.Y);
}
