using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views;
using Skirmish.Engine.Canvas.Text;

namespace Skirmish.Bench;

/// <summary>Drives in a circle and loses a point about twice a second; at zero it restarts with up to 60.</summary>
internal sealed class Squad : Body
{
    private const float Radius = 4;

    private readonly Vector3 center = new(Host.Current.Random.Range(2f, 50), 0, Host.Current.Random.Range(2f, 27));
    private int power;

    protected override void OnFixedUpdate()
    {
        var (sin, cos) = MathF.SinCos((float)GameTime.Now * 0.4f + center.X);
        MoveTo(center + new Vector3(cos, 0, sin) * Radius);
        RotateTo(Rotations.LookAlong(new Vector3(-sin, 0, cos)));

        var random = Host.Current.Random;
        if (power > 0 && random.Value > 2 * GameTime.Delta) return;
        power = power > 1 ? power - 1 : random.Range(1, 61);
        GetComponent<PowerView>()!.Render(power);
    }
}

/// <summary>Spends a building's power about every 20 seconds, so that it keeps growing.</summary>
internal sealed class PowerSpender(OccupiedComponent building) : Component
{
    protected override void OnUpdate()
    {
        if (Host.Current.Random.Chance(GameTime.Delta / 20)) building.Spent(building.Power.Value);
    }
}

/// <summary>Pops up, rises and fades within a second, then reappears elsewhere with another value.</summary>
internal sealed class DamageText : Component
{
    private static readonly string[] values = [.. Enumerable.Range(1, 40).Select(damage => $"-{damage}")];

    private Label label = null!;
    private float age = Host.Current.Random.Value + 1;

    protected override void OnStarted() => label = Object.FindInChildren<Label>()!;

    protected override void OnUpdate()
    {
        age += GameTime.Delta;
        if (age >= 1)
        {
            var random = Host.Current.Random;
            age %= 1;
            // As a pool would on return and rent.
            label.Object.SetActive(false);
            label.Object.SetActive(true);
            label.Text = random.Pick(values);
            Transform.Position = new Vector3(random.Range(2f, 50), 1, random.Range(2f, 27));
        }
        Transform.Position += Vector3.UnitY * GameTime.Delta;
        label.Transform.LocalScale = new Vector3(Math.Min(0.5f + age * 4, 1));
        label.Color = label.Color.WithAlpha(Math.Min(2 - 2 * age, 1));
    }
}
