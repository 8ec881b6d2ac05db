using Skirmish.Publisher.Providers;

namespace Skirmish.Publisher.Mocks;

/// <summary>A player in a country with consent rules, who has always consented.</summary>
public sealed class DGPRProviderMock : IGDPRProvider
{
    public bool? IsGdprApplicable() => true;
    public void RevokeGdprConsent() { }
    public void GrantGdprConsent() { }
    public string GetPrivacyPolicyLink() => GameSettings.Current.PrivacyPolicyUrl;
    public bool GetGdprStatus() => true;
}
