namespace Skirmish.Publisher.Kit;

/// <summary>The stages of the SDK's start. Desktop platforms ask for no permissions, so it ends after the configuration.</summary>
public enum EInitState { None, Platform, RemoteConfig, Done }
