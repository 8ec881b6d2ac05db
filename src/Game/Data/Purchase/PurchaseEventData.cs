namespace Skirmish.Data.Purchase;

/// <summary>Message that carries a completed store purchase to analytics.</summary>
public sealed record PurchaseEventData(PurchaseEventArgs PurchaseEventArgs, string Placement);
