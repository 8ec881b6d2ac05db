/*
 * Passes consent queries and changes on to the provider and stores nothing itself.
 */
using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher;

public sealed class GDPRManager(IGDPRProvider provider) : IGDPRManager
{
    /// <summary>
    /// Callers must handle null as a third answer besides true and false.
    /// </summary>
    public bool? IsGdprApplicable() => provider.IsGdprApplicable();
    public void RevokeGdprConsent() => provider.RevokeGdprConsent();
    public void GrantGdprConsent() => provider.GrantGdprConsent();
    public string GetPrivacyPolicyLink() => provider.GetPrivacyPolicyLink();
    public bool GetGdprStatus() => provider.GetGdprStatus();
}
