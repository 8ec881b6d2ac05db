namespace Skirmish.Publisher.Kit;

/// <summary>
/// The stages of the SDK's start. Desktop platforms ask for no permissions, so <see cref="Done"/> follows the configuration.
/// </summary>
public enum EInitState { None, Platform, RemoteConfig, Consent, IDFA, Gdpr, Done }
