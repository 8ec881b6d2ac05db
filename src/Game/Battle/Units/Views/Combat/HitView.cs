using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views.Combat;

/// <summary>Reacts to damage: a hit flashes the model, a blocked hit sparks on the shield, and a dodge rolls the model.</summary>
public sealed class HitView : Component
{
    private const float FlashStrength = 0.2f, FlashSeconds = 0.11f, DodgeSeconds = 0.45f, DodgeRoll = 50, DodgeWindSpeed = 5;

    /// <summary>Its look must be shared by all models of the object.</summary>
    public Model body = null!;

    /// <summary>Smaller losses of power do not flash, such as the decay of an overfull building.</summary>
    public int minFlashLoss;

    public Particles blockEffect = EffectPool.Template("Block"), dodgeEffect = EffectPool.Template("Dodge");
    public AudioKey blockAudio = "block", dodgeAudio = "dodge";
    public float effectScale = 1;

    private float flashTime, dodgeTime;

    protected override void OnCreated() => GetComponent<IObservable<DamageData>>()?.Subscribe(Show).UntilDestroyed(this);

    protected override void OnDisabled() => Advance(float.PositiveInfinity);

    protected override void OnUpdate() => Advance(GameTime.Delta);

    private void Show(DamageData hit)
    {
        var center = new Emission(body.Transform.Position + Vector3.UnitY * 0.25f * effectScale) { Scale = effectScale };
        switch (hit.Damage)
        {
            case BlockDamage:
                EffectPool.Play(blockEffect, center);
                blockAudio.Play();
                break;
            case MissDamage:
                EffectPool.Play(dodgeEffect,
                    center with { Velocity = Vector3.Cross(Transform.Forward, Vector3.UnitY) * DodgeWindSpeed });
                dodgeAudio.Play();
                if (dodgeTime <= 0) dodgeTime = DodgeSeconds;
                break;
            case var _ when Math.Abs(hit.Value) >= minFlashLoss:
                flashTime = FlashSeconds;
                break;
        }
    }

    private void Advance(float seconds)
    {
        if (flashTime > 0)
        {
            flashTime = Math.Max(flashTime - seconds, 0);
            body.Look.Flash = FlashStrength * flashTime / FlashSeconds;
        }
        if (dodgeTime <= 0) return;
        dodgeTime = Math.Max(dodgeTime - seconds, 0);
        body.Transform.LocalEulerAngles = new Vector3(0, 0, DodgeRoll * MathF.Sin(MathF.PI * dodgeTime / DodgeSeconds));
    }
}
