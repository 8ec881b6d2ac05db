using System.Reactive.Disposables;
using SkiaSharp;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.Debug.Overlay;

/// <summary>
/// Draws the paths of the auto-battle's units, and a line from the user of an ability to each target.
/// </summary>
public sealed class AutoBattleLines : Graphic
{
    private const float Height = 0.2f, CrossRadius = 0.1f, AbilitySeconds = 0.5f, Width = 3;

    private static readonly Color[] pathColors =
        [Color.Hex("#4C9DFF"), Color.Hex("#FF7468"), Color.Hex("#63D68B"), Color.Hex("#F2BE4A"), Color.Hex("#C7A2FF")];

    private readonly List<(UnitWrapper Source, UnitWrapper Target, double End)> abilities = [];
    private readonly SerialDisposable subscription = new();
    private EcsManager? battle;

    protected override void OnUpdate()
    {
        var current = Host.Current.Scenes.Find<AutoBattlerManager>()?.EcsManager;
        if (current == battle) return;
        battle = current;
        abilities.Clear();
        subscription.Disposable = battle?.Events.Subscribe(AddAbility);
    }

    protected override void OnDestroyed() => subscription.Dispose();

    protected override void Paint(SKCanvas canvas)
    {
        if (battle == null || Camera.Main is not { } camera) return;
        using var paint = new SKPaint { StrokeWidth = Width, IsAntialias = true };
        foreach (var (i, unit) in battle.Units.Where(unit => unit.IsAlive).Index())
        {
            paint.Color = pathColors[i % pathColors.Length];
            DrawPath(battle.World.GetPool<PathComponent>().Get(unit.Entity.Id).Points);
        }
        paint.Color = Color.White;
        abilities.RemoveAll(ability => GameTime.Now > ability.End);
        foreach (var (source, target, _) in abilities) DrawLine(source.Pose.Position, target.Pose.Position);

        void DrawPath(List<Vector2> points)
        {
            for (var i = 0; i + 1 < points.Count; i++)
            {
                var (point, next) = (ToWorld(points[i]), ToWorld(points[i + 1]));
                DrawLine(point, next);
                DrawLine(point - CrossRadius * Vector3.UnitX, point + CrossRadius * Vector3.UnitX);
                DrawLine(point - CrossRadius * Vector3.UnitZ, point + CrossRadius * Vector3.UnitZ);
            }
        }

        void DrawLine(Vector3 from, Vector3 to) => canvas.DrawLine(ToCanvas(from), ToCanvas(to), paint);

        SKPoint ToCanvas(Vector3 world)
        {
            var pixel = camera.WorldToScreen(world with { Y = Height });
            var local = Transform.FromScreen(new Vector2(pixel.X, pixel.Y)) - Transform.Rect.Min;
            return new SKPoint(local.X, Size.Y - local.Y);
        }
    }

    private static Vector3 ToWorld(Vector2 point) => new(point.X, Height, point.Y);

    private void AddAbility(BattleEvent data)
    {
        if (data is { Type: BattleEventType.AbilityView, Source: { } source })
            abilities.Add((source, data.Target, GameTime.Now + AbilitySeconds));
    }
}
