using Skirmish.Data.Users;
using Skirmish.Framework.Startup;
using Skirmish.Publisher;
using Skirmish.Storage;

namespace Skirmish.Economy.InApp;

/// <summary>
/// Turns the SDK's premium flag on for a player who owns ad removal. Loading a cloud save turns it off; the game initializes or
/// restarts afterwards, which turns it on again if that save has ad removal.
/// </summary>
public sealed class PremiumInitializable : IInitializable
{
    private readonly IUserService userService;

    public PremiumInitializable(IUserService userService, IStorageService storageService)
    {
        this.userService = userService;
        storageService.CloudSaveLoaded += TarnWrapper.PurchasingManager.DisablePremium;
    }

    public void Initialize()
    {
        if (userService.Me().HasNoAds && !TarnWrapper.PurchasingManager.IsPremium())
            TarnWrapper.PurchasingManager.EnablePremium();
    }
}
