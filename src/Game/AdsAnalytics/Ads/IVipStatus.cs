namespace Skirmish.AdsAnalytics.Ads;

public interface IVipStatus
{
    /// <summary>True while the player's VIP subscription has time left.</summary>
    bool IsActive { get; }
}
