/*
 * Forwards each consent call to the static Halvor SDK and keeps no state itself; a null from
 * IsGdprApplicable reaches the caller unchanged.
 */
using Skirmish.Publisher.Kit;

namespace Skirmish.Publisher.Providers;

public sealed class GDPRProviderHalvor : IGDPRProvider
{
    public bool? IsGdprApplicable() => Halvor.isGdprApplicable();
    public void RevokeGdprConsent() => Halvor.revokeGdprConsent();
    public void GrantGdprConsent() => Halvor.grantGdprConsent();
    public string GetPrivacyPolicyLink() => Halvor.GetPrivacyPolicyLink();
    public bool GetGdprStatus() => Halvor.GetGdprStatus();
}
