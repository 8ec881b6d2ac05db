namespace Skirmish.Publisher;

/// What the player allows to be known about him.
public interface IGDPRManager
{
    /// Whether there are rules here that let the player decide; none if that is unknown.
    bool? IsGdprApplicable();

    void RevokeGdprConsent();
    void GrantGdprConsent();
    string GetPrivacyPolicyLink();
    bool GetGdprStatus();
}
