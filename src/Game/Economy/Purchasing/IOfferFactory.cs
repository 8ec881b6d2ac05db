/*
 * Combines a price and rewards into the offer that a purchase redeems.
 */
using Skirmish.Data;

namespace Skirmish.Economy.Purchasing;

public interface IOfferFactory
{
    IOffer Create(string id, IPrice price, params IReward[] rewards);
}
