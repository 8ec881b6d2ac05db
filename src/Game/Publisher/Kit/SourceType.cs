namespace Skirmish.Publisher.Kit;

/// <summary>How an item was gained or lost.</summary>
public enum SourceType { Free = 1, Ads, SoftCurrency, HardCurrency, IAP }
