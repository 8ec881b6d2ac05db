/*
 * Keeps a health count that only damage lowers, and shows it through a progress bar, a view state
 * and effects. Both Initialize overloads end in the same reset, which accepts damage again and
 * refills the health. TakeDamage then lowers it, notifies subscribers on each accepted hit, and
 * switches to the destroyed view on the hit that brings it to 0. Health changes go through
 * SetHealth, which keeps the bar in step.
 */
using System.Reactive.Subjects;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Levels;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Blocks its tile until squads destroy it.</summary>
public sealed class DamageableObstacle : Obstacle, IDamageable, IDisposable
{
    public ChangeableViewComponent changeableView = null!;
    public SpriteRendererProgressBarView progressBarView = null!;
    public Particles takeDamageParticle = null!;
    public Timeline takeDamageAnimation = null!, destroyAnimation = null!;
    public AudioKey takeDamageAudioKey;
    public int startHealth;

    private readonly Subject<DamageData> damageTaken = new();
    private int currentHealth;
    private bool isInitialized;

    public DamageableType Type => DamageableType.DamageableObstacle;
    public Owner Owner => default;
    public bool IsAlive => currentHealth > 0;
    public Hex CurrentHex => HexPosition;
    public int StartHealth => startHealth;

    /// <summary>In degrees around the vertical axis.</summary>
    public float RotationAngle { get; private set; }

    public IDisposable Subscribe(IObserver<DamageData> observer) => damageTaken.Subscribe(observer);

    /// <summary>
    /// The health must be stored before the reset, which copies it to currentHealth. A start power
    /// of 0 or less gives 0 health, so the obstacle appears destroyed from the beginning.
    /// </summary>
    public void Initialize(Tile tile, DamageableObstacleData data)
    {
        Initialize(tile);
        RotationAngle = data.Angle;
        Transform.LocalEulerAngles = new Vector3(0, RotationAngle, 0);
        startHealth = Math.Max(data.StartPower, 0);
        Initialize();
    }

    /// <summary>Restores the start health.</summary>
    public void Initialize()
    {
        isInitialized = true;
        SetHealth(startHealth);
        ShowState();
    }

    public void TakeDamage(IDamage damage, ISourceDamage source)
    {
        // Since hits on a destroyed obstacle end here, the destruction effects play only once per
        // reset.
        if (!isInitialized || !IsAlive) return;
        var previous = currentHealth;
        // The clamp stops overkill at 0: with 4 health left, a hit of 6 gives -2 and is stored as
        // 0, while subscribers receive 4. The cast drops any fraction.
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

    /// <summary>Ignores all damage until the next <see cref="Initialize()"/>.</summary>
    public void Dispose() => isInitialized = false;

    /// <summary>
    /// Also runs on every reset, so the sound and particles are requested then too, not just on
    /// destruction.
    /// </summary>
    private void ShowState() => changeableView.ChangeView(
        IsAlive ? ChangeableViewType.Active : ChangeableViewType.Destroyed, playSound: true, playParticles: true);

    private void SetHealth(int health)
    {
        currentHealth = health;
        // The float cast avoids integer division, so 3 of 12 health gives 0.25 instead of 0. The
        // minimum of 1 prevents a division by zero when the start health is 0.
        progressBarView.RenderProgress(health / (float)Math.Max(startHealth, 1));
        progressBarView.SetActive(IsAlive);
    }
}
