namespace Skirmish.Publisher;

/// <summary>The player's consent to data collection.</summary>
public interface IGDPRManager
{
    /// <summary>Whether consent rules apply to this player; null if unknown.</summary>
    bool? IsGdprApplicable();

    void RevokeGdprConsent();
    void GrantGdprConsent();
    string GetPrivacyPolicyLink();
    bool GetGdprStatus();
}
