using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher;

public sealed class GDPRManager : IGDPRManager
{
    public bool? IsGdprApplicable() => Halvor.isGdprApplicable();
    public void RevokeGdprConsent() => Halvor.revokeGdprConsent();
    public void GrantGdprConsent() => Halvor.grantGdprConsent();
    public string GetPrivacyPolicyLink() => Halvor.GetPrivacyPolicyLink();
    public bool GetGdprStatus() => Halvor.GetGdprStatus();
}
