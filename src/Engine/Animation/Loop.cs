namespace Skirmish.Engine.Animation;

/// What comes after a tween's loop.
public enum Loop
{
    /// The same from the start.
    Restart,

    /// The way back, then forth again.
    Yoyo,

    /// The same way once more, from where the last one ended.
    Onward,
}
