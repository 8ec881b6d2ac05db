using Skirmish.Data.Users;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;

namespace Skirmish.Economy.InApp;

/// <summary>Turns the SDK's premium flag on for a player who owns ad removal. It never turns it off.</summary>
public sealed class PremiumInitializable(IUserService userService) : IInitializable
{
    public void Initialize()
    {
        if (userService.Me().HasNoAds && !TarnWrapper.PurchasingManager.IsPremium())
            TarnWrapper.PurchasingManager.EnablePremium();
    }
}
