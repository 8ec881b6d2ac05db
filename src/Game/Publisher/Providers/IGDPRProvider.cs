namespace Skirmish.Publisher.Providers;

/// <summary>Stores the player's consent to data collection.</summary>
public interface IGDPRProvider
{
    bool? IsGdprApplicable();
    void RevokeGdprConsent();
    void GrantGdprConsent();
    string GetPrivacyPolicyLink();
    bool GetGdprStatus();
}
