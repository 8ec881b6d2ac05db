namespace Skirmish.LiveOps.Cycles;

public interface IStartCycleListener
{
    void CycleStart(CycleStartData data);
}

public interface IEndCycleListener
{
    /// <summary>Called twice per end: before the stored period is cleared and counted, and after.</summary>
    void CycleEnd(CycleEndData data);
}
