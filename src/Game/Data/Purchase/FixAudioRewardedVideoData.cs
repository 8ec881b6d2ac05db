namespace Skirmish.Data.Purchase;

/// <summary>Published before and after a rewarded ad, so that the audio can be restored.</summary>
public readonly record struct FixAudioRewardedVideoData(bool IsBeforeShow);
