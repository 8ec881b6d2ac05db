using Skirmish.Engine.Input;

namespace Skirmish.Framework.Audio;

/// Sounds whenever a finger lets go of the control beside it, also while that cannot be used.
public sealed class ClickObserverComponent : Component, IReleased
{
    public AudioKey audioKey;

    public void Released(Finger finger) => audioKey.Play();
}
