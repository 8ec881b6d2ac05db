namespace Skirmish.Data.Events;

/// <summary>Published after every arena fight, once the points have changed.</summary>
public sealed record CompleteArenaFightEvent(
    bool IsWin, string OpponentId, int PreviousPlayerArenaPoints, int CurrentPlayerArenaPoints);
