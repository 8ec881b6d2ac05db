namespace Skirmish.Engine.Animation;

public enum LoopMode
{
    /// <summary>Each loop starts again from the start value.</summary>
    Restart,

    /// <summary>Loops alternate between forward and backward.</summary>
    Yoyo,

    /// <summary>Each loop adds the same change to the end value of the previous one.</summary>
    Incremental,
}
