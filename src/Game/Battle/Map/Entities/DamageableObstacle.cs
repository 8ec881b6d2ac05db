using System.Reactive.Subjects;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Blocks its tile until squads destroy it.</summary>
public sealed class DamageableObstacle : Obstacle, IDamageable
{
    public ChangeableViewComponent changeableView = null!;
    public SpriteRendererProgressBarView progressBar = null!;
    public Particles takeDamageParticle = null!;
    public Timeline takeDamageAnimation = null!, destroyAnimation = null!;
    public AudioKey takeDamageAudioKey;

    private readonly Subject<DamageData> damageTaken = new();
    private int startHealth, currentHealth;

    public DamageableType Type => DamageableType.DamageableObstacle;
    public Owner Owner => default;
    public bool IsAlive => currentHealth > 0;
    public Hex CurrentHex => HexPosition;

    /// <summary>In degrees around the vertical axis.</summary>
    public float RotationAngle { get; private set; }

    public IDisposable Subscribe(IObserver<DamageData> observer) => damageTaken.Subscribe(observer);

    public void Initialize(Tile tile, DamageableObstacleData data)
    {
        Initialize(tile);
        RotationAngle = data.Angle;
        Transform.LocalEulerAngles = new Vector3(0, RotationAngle, 0);
        startHealth = Math.Max(data.StartPower, 0);
        SetHealth(startHealth);
        ShowState();
    }

    public void TakeDamage(IDamage damage, ISourceDamage source)
    {
        if (!IsAlive) return;
        var previous = currentHealth;
        SetHealth((int)Math.Clamp(previous - damage.Value, 0, startHealth));
        takeDamageParticle.Play();
        takeDamageAnimation.Play();
        takeDamageAudioKey.Play();
        // Unlike squads and buildings, an obstacle reports its previous health instead of the change.
        damageTaken.OnNext(new DamageData(previous, damage));
        if (IsAlive) return;
        ShowState();
        destroyAnimation.Play();
        HapticFeedback.Play(HapticPreset.HeavyImpact);
    }

    private void ShowState() => changeableView.ChangeView(
        IsAlive ? ChangeableViewType.Active : ChangeableViewType.Destroyed, playSound: true, playParticles: true);

    private void SetHealth(int health)
    {
        currentHealth = health;
        progressBar.RenderProgress(health / (float)Math.Max(startHealth, 1));
        progressBar.SetActive(IsAlive);
    }
}
