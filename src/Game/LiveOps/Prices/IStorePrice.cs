using Skirmish.Data;

namespace Skirmish.LiveOps.Prices;

/// <summary>
/// A price paid in the platform store. Its result can arrive without the purchase's parameters (a restore, an interrupted
/// purchase), so it is the only kind of price by which an offer is looked up.
/// </summary>
public interface IStorePrice : IPrice;
