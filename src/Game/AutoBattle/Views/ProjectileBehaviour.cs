using Skirmish.Battle.Units.Views;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views;

/// <summary>A shot. Its observers let it follow a projectile of the simulation.</summary>
public sealed class ProjectileBehaviour : Component
{
    public BaseEcsObserver[] observers = [];
    public Particles impact = EffectPool.Template("Hit");
    public float impactScale = 1;
    public AudioKey launchAudio;

    public void Initialize(BaseEcsObserver.Data data)
    {
        foreach (var observer in observers) observer.Initialize(data);
        launchAudio.Play();
    }
}
