using System.Reactive.Subjects;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units.Damage;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Entities;

/// Bars the way until squads have shot it down.
public sealed class DamageableObstacle : Obstacle, IDamageable
{
    /// What is to be seen before and after, and how much is left to shoot at.
    public SceneObject whole = null!, ruins = null!;
    public SceneObject progressBar = null!;
    public Image progress = null!;
    public Particles takeDamageParticle = null!;
    public Timeline takeDamageAnimation = null!, destroyAnimation = null!;
    public AudioKey takeDamageAudioKey;

    private readonly Subject<DamageData> damageTaken = new();
    private int startHealth, currentHealth;

    public DamageableType Type => DamageableType.DamageableObstacle;
    public Owner Owner => default;
    public bool IsAlive => currentHealth > 0;
    public Hex CurrentHex => HexPosition;

    public IDisposable Subscribe(IObserver<DamageData> observer) => damageTaken.Subscribe(observer);

    public void Initialize(Tile tile, DamageableObstacleData data)
    {
        Initialize(tile);
        Transform.LocalAngles = new Vector3(0, data.Angle, 0);
        startHealth = data.StartPower;
        Show(startHealth);
    }

    public void TakeDamage(IDamage damage, ISourceDamage source)
    {
        if (!IsAlive) return;
        var previous = currentHealth;
        Show((int)Math.Clamp(previous - damage.Value, 0, startHealth));
        takeDamageParticle.Play();
        takeDamageAnimation.Play();
        takeDamageAudioKey.Play();
        // Squads and buildings tell the difference, an obstacle what it had.
        damageTaken.OnNext(new DamageData(previous, damage));
        if (IsAlive) return;
        destroyAnimation.Play();
        HapticFeedback.Play(HapticPreset.HeavyImpact);
    }

    private void Show(int health)
    {
        currentHealth = health;
        progress.FillAmount = health / (float)startHealth;
        progressBar.SetActive(IsAlive);
        whole.SetActive(IsAlive);
        ruins.SetActive(!IsAlive);
    }
}
