using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

/// Remembers whether the player has bought himself free of advertisements.
public sealed class PurchasingManager
{
    public void EnablePremium() => Halvor.enablePremium();
    public void DisablePremium() => Halvor.disablePremium();
    public bool IsPremium() => Halvor.isPremium;
}
