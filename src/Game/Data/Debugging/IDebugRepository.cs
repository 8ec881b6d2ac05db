/*
 * Lets DebugService work without knowing the storage; overlays are addressed by string id, so a
 * new one needs no new member.
 */
namespace Skirmish.Data.Debugging;

/// <summary>The saved switches of the developer mode.</summary>
public interface IDebugRepository
{
    bool IsSkipRewardedAds { get; set; }
    bool IsDebugAutoBattler { get; set; }
    bool IsAiHandlerDebugEnabled { get; set; }
    bool IsDebugMode { get; set; }
    bool IsOverlayEnabled { get; set; }

    bool IsConcreteOverlayEnabled(string id);
    void ChangeOverlayState(string id, bool isActive);
}
