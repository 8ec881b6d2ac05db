using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// <summary>Stores the premium flag: whether the player has bought ad removal.</summary>
public sealed class PurchasingManager
{
    public void EnablePremium() => Halvor.enablePremium();
    public void DisablePremium() => Halvor.disablePremium();
    public bool IsPremium() => Halvor.isPremium;
}
